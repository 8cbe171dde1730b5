#include "Device.h"
#include "account/family/ZMAccountManager.h"
#include "app/mycentre/MyCenterMainPageController.h"
#include "app/navigation/LKNavigationController.h"
#include "app/navigation/LKNavigationMenuViewController.h"
#include "app/start/LKGameManager.h"
#include "content/settings/LKGlobalHelper.h"
#include "engine/assets/Template.h"
#include "engine/fields/RegisterClass.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/stage/Photographer.h"
#include "engine/stage/Stage.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "parents/settings/LKSettingOverlay.h"
#include "support/TestScenes.h"
#include "ui-services/general/LKGeneralPopup.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

#include <gmock/gmock.h>

namespace Inkleaf {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using ZM::Base::ScreenOrientation;

std::vector<std::string> heard;
std::vector<std::string> Take() { return std::exchange(heard, {}); }
LKNavigationController& Navigation() { return *LKNavigationController::Instance(); }

template <char name, ScreenOrientation orientation = ScreenOrientation::LandscapeLeft>
struct Page : LKMainPageController {
  std::string MainPageViewType() const override { return std::string{name}; }
  ScreenOrientation OrientationType() const override { return orientation; }
  void HandleOnStart() override { heard.push_back(name + std::string(" starts")); }
  void HandleOnStop() override { heard.push_back(name + std::string(" stops")); }
};
using Upright = Page<'U', ScreenOrientation::Portrait>;

struct Pages : LKNavigationConfig {
  void SetupConfig() override { SetPages<Page<'A'>, Page<'B'>, Upright, MyCenterMainPageController>(); }
};

}  // namespace

struct TestPageView : LKMainPageView {};
ENGINE_DESCRIBE(TestPageView, (LKMainPageView), ())

struct TestOverlay : LKMainPageOverlay {
  int FrameRate() const override { return 60; }
  void OnOpen() override { heard.push_back(Object().Name() + " opens"); }
  void OnClose() override { heard.push_back(Object().Name() + " closes"); }
  void Leave() { Navigation().CloseCurrentOverlay(); }
};
ENGINE_DESCRIBE(TestOverlay, (LKMainPageOverlay), (Leave))

namespace {

struct WithTestPages : Device {
  WithTestPages() {
    engine::RegisterClasses<TestPageView, TestOverlay>();
    for (const std::string view : {"A", "B", "U"}) {
      assets.AddAsset("templates/MainPageViews/" + view + ".json", R"({"TestPageView": {}})");
    }
    for (const std::string name : {"One", "Two"}) {
      assets.AddAsset("templates/MainPageOverlays/" + name + ".json", R"({"name": ")" + name + R"(", "TestOverlay": {},
        "Canvas": {}, "BackKey": {"layer": "Overlay", "onPressed": ".:Leave"},
        "children": [{"name": "Sheet", "anchor": "stretch", "Panel": {}}]})");
    }
  }
  TestScenes assets{};
};

struct MainPages : WithTestPages {
  MainPages() {
    engine::Template::Parse(R"({"LKNavigationController": {}, "children": [{"name": "MainPageCamera"},
      {"name": "MainPageViewsParent"}, {"name": "MainPageViewsOverlayParent"}]})",
                            "navigation")
        ->Make()
        .Need<LKNavigationController>()
        .Initialize(std::make_unique<Pages>());
    Take();
  }
  engine::World world;
};

TEST_F(MainPages, GoBackOneStepAndWaitForTheScreenToTurn) {
  Navigation().ChangeToPreviousMainPage();
  Navigation().ChangeMainPage<Page<'A'>>();
  EXPECT_THAT(Take(), IsEmpty());
  Navigation().ChangeMainPage<Page<'B'>>();
  Navigation().ChangeToPreviousMainPage();
  Navigation().ChangeToPreviousMainPage();
  EXPECT_THAT(Take(), ElementsAre("A stops", "B starts", "B stops", "A starts", "A stops", "B starts"));

  Navigation().ChangeMainPage<Upright>();
  EXPECT_THAT(Take(), IsEmpty());
  world.Run(3);
  EXPECT_THAT(Take(), ElementsAre("B stops", "U starts"));
}

TEST_F(MainPages, RestWhileOverlaysFollowEachOther) {
  for (const char* overlay : {"One", "One", "Missing", "Two"}) Navigation().OpenOverlay(overlay);
  EXPECT_THAT(Take(), ElementsAre("A stops", "One opens", "One closes", "Two opens"));
  EXPECT_EQ(engine::Time::TargetRate(), 60);
  EXPECT_FALSE(Navigation().mainPageCamera->IsActive());

  Navigation().CloseCurrentOverlay();
  Navigation().CloseCurrentOverlay();
  EXPECT_THAT(Take(), ElementsAre("A starts", "Two closes"));
  EXPECT_EQ(engine::Time::TargetRate(), 30);
  EXPECT_TRUE(Navigation().CurrentMainPageController()->MainPageView().IsRunning());
  EXPECT_THAT(Navigation().mainPageViewsOverlayParent->Children(), IsEmpty());
}

TEST_F(MainPages, OverlaysFadeAsPictures) {
  assets.AddAsset("templates/MainPageOverlays/Dark.json", R"({"name": "Dark", "TestOverlay": {}, "Canvas": {},
    "children": [{"anchor": "stretch", "Panel": {"color": "#000000"}}]})");
  const auto brightness = [this] { return world.Part<engine::Photographer>().Take().At({9, 9}).r; };
  Navigation().OpenOverlay("One");
  EXPECT_EQ(brightness(), 1);
  Navigation().OpenOverlay("Dark");
  EXPECT_THAT(Navigation().mainPageViewsOverlayParent->Children(), SizeIs(1));
  EXPECT_EQ(brightness(), 1);
  world.Run(0.2);
  EXPECT_NEAR(brightness(), 0.5, 0.3);
  world.Run(0.3);
  EXPECT_EQ(brightness(), 0);

  world.Run(1);
  Navigation().OpenOverlay("One");
  EXPECT_EQ(brightness(), 1) << "a picture from a second ago doesn't come back";

  for (int i = 0; i < 8; ++i) {
    Navigation().OpenOverlay(i % 2 ? "One" : "Dark");
    brightness();
    world.Frame(0.02);
  }
  EXPECT_LT(world.Part<engine::Stage>().Build().Items().size(), 30) << "each fade is drawn once";
}

TEST_F(MainPages, TheParentsCentreNeedsAnAccountAndLeadsBack) {
  Navigation().ChangeMainPage<MyCenterMainPageController>(true);
  EXPECT_TRUE(Navigation().IsOnStartPage());
  world.Run(6);
  EXPECT_TRUE(ZM::Base::GenericPopup::ZMGenericPopupManager::IsShowing());  // nobody can sign in without a connection

  auto& account = ZM::Account::ZMAccountManager::Instance();
  account.LogIn({.id = "family"}, "token");
  Navigation().ChangeMainPage<MyCenterMainPageController>(true);
  EXPECT_FALSE(Navigation().IsOnStartPage());
  EXPECT_THAT(Take(), IsEmpty());  // the page below runs on
  ZM::Base::ZMBaseEventAggregator::GetEvent<ZM::Base::OnModuleOnScreenEvent>().Publish("ZMMyCenter", false);
  EXPECT_THAT(Take(), ElementsAre("A starts"));

  Navigation().ChangeMainPage<Page<'B'>>();
  Navigation().OpenOverlay("One");
  account.LogOut();
  EXPECT_TRUE(Navigation().IsOnStartPage());
  EXPECT_FALSE(Navigation().HasLoadedOverlay());
}

engine::Routine GoDeep(engine::ScriptLine) {
  Navigation().ChangeMainPage<MyCenterMainPageController>();
  Navigation().OpenOverlay("One");
  LKGeneralPopup::ShowPopup(LKPopupType::LKRequestRetryPopup);
  LKGeneralPopup::ShowPopup(LKPopupType::LKOfficalWeChatPopup);
  auto& settings = engine::Make<LKSettingOverlay>("LKSettingOverlay");
  settings.Initialize();
  settings.Show();
  co_await engine::NextFrame();
}

using BackKey = WithTestPages;

TEST(NavigationMenu, AnyItemCanComeFirst) {
  std::vector<std::string> items{"lessons", "report", "centre"};
  LKNavigationMenuViewController::MoveItemAtIndexToFront(items, 2);
  EXPECT_THAT(items, ElementsAre("centre", "lessons", "report"));
}

TEST_F(BackKey, TakesOneLayerAPressFromTheDeepestPlaceToTheQuestion) {
  engine::ScriptCommands::Add({"go-deep", "", "", GoDeep});
  EXPECT_EQ(Play(R"(agreed
                    see MyCenterBtn 30
                    go-deep
                    key Escape
                    gone LKOfficalWeChatPopup/Dim
                    see LKRequestRetryPopup/Dim 1
                    key Escape
                    gone LKRequestRetryPopup/Dim
                    gone Warmth
                    tap RemoveBlueLightButtonOff
                    see Warmth 1
                    key Escape
                    gone LKSettingOverlay/Dusk
                    see One/Sheet 0
                    key Escape
                    gone One/Sheet
                    see FormulaText 2
                    wait 0.5
                    key Escape   # from the parents' lock, and their page with it, to the first one
                    gone FormulaText
                    key Escape
                    see MessageText 1
                    text MessageText 确定退出应用吗？)"),
            "");
  EXPECT_EQ(Play("see MyCenterBtn 30\nsee Warmth 0"), "");  // the filter is remembered
}

}  // namespace
}  // namespace Inkleaf
