#include "engine/assets/Resources.h"
#include "engine/files/Files.h"
#include "engine/run/BackKey.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "engine/stage/Photographer.h"
#include "engine/window/WindowEvents.h"
#include "support/ShippedAssets.h"
#include "support/WriteFile.h"
#include "ui-services/popups/ZMGenericPopupCustomUIConfig.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/popups/ZMGenericPopupUI.h"
#include "ui-services/popups/ZMLoadingPopup.h"
#include "ui-services/screen/ZMBaseOrientationController.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace ZM::Base {
namespace {

using GenericPopup::HeaderIcons;
using GenericPopup::ZMGenericPopupManager;
using GenericPopup::ZMGenericPopupUI;

struct PopupTest : testing::Test {
  const ShippedAssets assets;
  engine::World world;
  engine::SceneObject& caller = engine::SceneObject::Make("caller");
  std::string story;

  PopupTest() { world.Part<engine::Photographer>().folder = "build/shots"; }

  std::int64_t Ask(const std::string& text, HeaderIcons icon = HeaderIcons::None) {
    return ZMGenericPopupManager::ShowPopup(
        {text, "Yes", "No", icon}, engine::Bind(&caller, [this, text](bool yes) { story += text + (yes ? "+" : "-"); }),
        engine::Bind(&caller, [this, text] { story += text + " "; }));
  }
  void Tap(bool yes) {
    const auto all = world.FindAll<ZMGenericPopupUI>();
    ASSERT_EQ(all.size(), 1u);
    (yes ? all.front()->rightButton : all.front()->leftButton)->Click();
    world.Run(0.1);
  }
};

TEST_F(PopupTest, OneComesAfterTheOther) {
  Ask("a");
  const auto second = Ask("b");
  Ask("c");
  world.Run(0.1);
  EXPECT_EQ(story, "a ");
  ZMGenericPopupManager::ClosePopup(second);
  Tap(true);
  EXPECT_EQ(story, "a a+c ");
  Tap(false);
  EXPECT_EQ(story, "a a+c c-");
  EXPECT_FALSE(ZMGenericPopupManager::IsShowing());
}

TEST_F(PopupTest, ACallbackMayCloseItsOwnPopupOrAskForMore) {
  std::int64_t own = 0;
  own = ZMGenericPopupManager::ShowPopup({"first", "OK", HeaderIcons::None}, engine::Bind(&caller, [&](bool) {
                                           ZMGenericPopupManager::ClosePopup(own);
                                           Ask("next");
                                         }));
  Ask("waiting");
  world.Run(0.1);
  Tap(true);
  EXPECT_EQ(story, "waiting ");  // it must not be closed in place of the one that was tapped
  Tap(true);
  EXPECT_EQ(story, "waiting waiting+next ");
}

TEST_F(PopupTest, LooksWellUpright) {
  struct Look {
    const char* file;
    glm::ivec2 screen;
    HeaderIcons icon;
  };
  for (const Look& look : {Look{"popup.png", {1280, 720}, HeaderIcons::Zumo_Fenno_Wave},
                           {"popup-portrait.png", {720, 1280}, HeaderIcons::Zumo_PointAt},
                           {"popup-hat.png", {1280, 720}, HeaderIcons::Fenno_RedHat}}) {
    engine::Screen::Set(look.screen);
    const auto id = ZMGenericPopupManager::ShowPopup(
        {"We have updated our <a href=privacy>privacy policy</a>.\nPlease read it before you go on.", "I agree",
         "Later", look.icon, "Version 2.1"});
    world.Run(0.3);
    const auto& ui = *world.Find<ZMGenericPopupUI>();
    const engine::Box card = engine::Rectangle::Of(*ui.rightButton->Object().Parent()->Parent()).WorldBox();
    EXPECT_TRUE(card.min.x >= 0 && card.max.x <= static_cast<float>(look.screen.x)) << look.file;
    world.Part<engine::Photographer>().TakeInto(look.file);
    ZMGenericPopupManager::ClosePopup(id);
    world.Run(0.1);
  }
}

TEST_F(PopupTest, LongTextsScrollAndLongButtonsStack) {
  std::string text;
  for (int i = 0; i < 40; ++i) text += "There is much to say about this. ";
  for (const bool scalable : {true, false}) {
    const auto id =
        ZMGenericPopupManager::ShowPopup({text, "Yes, I have read all of this and agree to every word of it, twice",
                                          "No, ask me again tomorrow", HeaderIcons::Zumo_Jolly, "", scalable});
    for (const glm::ivec2 screen : {glm::ivec2(1280, 720), {720, 1280}, {800, 800}}) {
      engine::Screen::Set(screen);
      world.Run(0.3);
      const auto& ui = *world.Find<ZMGenericPopupUI>();
      const auto holds = [](engine::Box outer, const engine::Box& inner) {
        return outer.Contains(inner.min) && outer.Contains(inner.max);
      };
      const engine::Box card = ui.card->WorldBox();
      EXPECT_TRUE(holds({{0, 0}, screen}, card));
      EXPECT_TRUE(holds(card, engine::Rectangle::Of(*ui.messageView).WorldBox()));
      EXPECT_TRUE(holds(card, engine::Rectangle::Of(*ui.leftButton).WorldBox()));
      EXPECT_LE(ui.rightButtonText->CharacterBox(ui.rightButtonText->Length() - 1).max.x, ui.card->Size().x / 2);
      if (screen.x >= screen.y) EXPECT_TRUE(ui.messageView->IsEnabled());
      if (screen.x > screen.y) world.Part<engine::Photographer>().TakeInto("popup-long.png");
    }
    ZMGenericPopupManager::ClosePopup(id);
  }
}

TEST_F(PopupTest, ACardBecomesWiderBeforeItsTextScrollsOrItsButtonsStack) {
  const std::string text =
      "After restarting the application the Debug-mode will be enabled and visible on the screen. Please follow "
      "further instructions from customer service.";
  ZMGenericPopupManager::ShowPopup({text, "Enable and restart", "Cancel", HeaderIcons::Zumo_PointAt});
  for (const glm::ivec2 screen : {glm::ivec2(1280, 720), {720, 1280}, {1280, 720}}) {
    engine::Screen::Set(screen);
    world.Run(0.3);
    const auto& ui = *world.Find<ZMGenericPopupUI>();
    EXPECT_FALSE(ui.messageView->IsEnabled()) << screen.x;
    EXPECT_TRUE(ui.buttons->IsEnabled()) << screen.x;
  }
}

TEST_F(PopupTest, TheBackKeyStopsAtTheLoadingPopup) {
  caller.Add<engine::BackKey>().onPressed.Add(&caller, [this] { story += "left"; });
  const auto press = [this] {
    engine::WindowEvents::Instance().Add({.kind = engine::WindowEvent::Kind::KeyUp, .key = "Escape"});
    world.Run(0.1);
  };
  Utilities::ZMLoadingPopup::ShowPopup("page");
  press();
  EXPECT_EQ(story, "");
  Utilities::ZMLoadingPopup::ClosePopup("page");
  press();
  EXPECT_EQ(story, "left");
}

TEST_F(PopupTest, LoadingIsHeldByManyAndHidesShortWaits) {
  using Utilities::ZMLoadingPopup;
  const auto shown = [this] {
    const auto* ring = world.Find<Utilities::UILoadingAnimation>();
    return ring && ring->Object().IsActiveInScene();
  };
  ZMLoadingPopup::ShowPopup("patient", 2);
  world.Run(1);
  EXPECT_TRUE(ZMLoadingPopup::IsShowing());
  EXPECT_FALSE(shown());
  ZMLoadingPopup::ShowPopup("hasty");
  ZMLoadingPopup::ShowPopup("hasty");
  EXPECT_TRUE(shown());
  world.Run(0.1);
  world.Part<engine::Photographer>().TakeInto("loading.png");
  ZMLoadingPopup::ClosePopup("patient");
  EXPECT_TRUE(shown());
  ZMLoadingPopup::ClosePopup("hasty");
  EXPECT_FALSE(ZMLoadingPopup::IsShowing());
}

TEST_F(PopupTest, TheLoadingRingIsAsBigOnATurnedScreen) {
  const auto size = [this] {
    Utilities::ZMLoadingPopup::ShowPopup("page");
    const auto* ring = world.Find<Utilities::UILoadingAnimation>();
    const float scale = ring->Object().NeedAbove<engine::Canvas>().Scale();
    Utilities::ZMLoadingPopup::ClosePopup("page");
    return scale;
  };
  engine::Screen::Set({1280, 720});
  const float wide = size();
  engine::Screen::Set({720, 1280});
  EXPECT_EQ(size(), wide);
}

TEST_F(PopupTest, AnApplicationBringsItsOwnLook) {
  const auto folder = engine::Files::DataFolder() / "own-look";
  WriteFile(folder / "templates/Ours.json", R"({ "use": "ZMGenericPopup", "name": "Ours" })");
  WriteFile(folder / "data/ZMGenericPopup/ZMGenericPopupCustomUIConfig.json",
            R"({ "ZMGenericPopupCustomUIConfig": { "CustomGenericPopupTemplate": "Ours" } })");
  engine::Resources::AddFolder(folder);
  Ask("a");
  EXPECT_EQ(world.FindAll<ZMGenericPopupUI>().at(0)->Object().Name(), "Ours");
  engine::Resources::Load<GenericPopup::ZMGenericPopupCustomUIConfig>("ZMGenericPopup/ZMGenericPopupCustomUIConfig")
      ->CustomGenericPopupTemplate = "Misspelt";
  ZMGenericPopupManager::ShowPopup(GenericPopup::ZMGenericPopupCustomConfiguration("b", "OK", "", "no/such/header"));
  Ask("c");
  for (int i = 0; i < 3; ++i) Tap(true);
  EXPECT_EQ(story, "a a+c c+") << "wrong names cost the look, not the question";
  engine::Resources::RemoveFolder(folder);
}

TEST_F(PopupTest, TheScreenTurnsAndTells) {
  auto& controller = ZMBaseOrientationController::Instance();
  controller.OnScreenOrientationChanged.Add(&caller, [this](ScreenOrientation) { story += "changed "; });
  const engine::Callback<> done(&caller, [this] { story += "done "; });
  controller.ChangeOrientation(ScreenOrientation::LandscapeRight, done);  // either landscape will do
  EXPECT_EQ(story, "done ");
  controller.ChangeOrientation(ScreenOrientation::Portrait, done, RotationChangeExtraConfig{.PreRotateDelay = 0.2});
  world.Run(0.1);
  EXPECT_EQ(story, "done ");
  world.Run(0.3);
  EXPECT_EQ(story, "done changed done ");
  EXPECT_TRUE(engine::Screen::IsPortrait());
}

TEST_F(PopupTest, ATurnThatIsTakenBackAtOnceDoesNotHappen) {
  auto& controller = ZMBaseOrientationController::Instance();
  engine::Screen::Set({800, 800});
  controller.ChangeOrientation(ScreenOrientation::Portrait, {&caller, [this] { story += "upright "; }});
  controller.ChangeOrientationToPrevious({&caller, [this] { story += "back "; }});
  world.Run(0.3);
  EXPECT_FALSE(engine::Screen::IsPortrait());
  controller.ChangeOrientation(ScreenOrientation::Portrait, {&caller, [this] { story += "square too"; }});
  world.Run(0.3);
  EXPECT_EQ(story, "back square too");
}

}  // namespace
}  // namespace ZM::Base
