#include "engine/run/Screen.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/Pointers.h"
#include "engine/window/WindowEvents.h"
#include "framework/ZMBase.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "support/ShippedAssets.h"
#include "ui-services/lock/ZMParentsLockChinaEasy.h"
#include "ui-services/lock/ZMParentsLockChinaHard.h"
#include "ui-services/lock/ZMParentsLockManager.h"
#include "ui-services/lock/ZMParentsLockYearOfBirth.h"
#include "ui-services/updater/ZMUpdater.h"

#include <gmock/gmock.h>

namespace Inkleaf {
namespace {

using testing::ElementsAre;
using ZM::Base::ZMBase;
using ZM::Base::ZMBaseCountryCode;

struct LockTest : testing::Test {
  const ShippedAssets assets;
  engine::World world;
  engine::Owner asker;
  std::vector<bool> outcomes;

  LockTest() {
    Runtime().baseInformationData.killOutgoingTraffic = true;
    ZMParentsLockManager::Instance().Initialize();
    world.Settle();
  }
  static ZM::Base::ZMBaseRuntimeCoreData& Runtime() { return ZMBase::Instance().RuntimeCoreData(); }

  /// The lock that a country has at an access point, open and ready.
  template <class T>
  T& Open(ZMBaseCountryCode country, const std::string& accessPoint = {}) {
    Runtime().gameInformationData.countryCode = country;
    ZMParentsLockManager::Show(Bind(&asker, [this](bool passed) { outcomes.push_back(passed); }), accessPoint);
    world.Run(0.5);
    return dynamic_cast<T&>(*ZMParentsLockManager::Current());
  }
  void Press(ZMParentsLockBase& lock, int number) {
    for (auto* key : lock.Object().GetAllBelow<ZMParentsLockChinaHardKeyPad>()) {
      if (key->Number == number) return key->Button().Click();
    }
    FAIL() << "there is no " << number;
  }
};

TEST_F(LockTest, TheCountryAndTheBackendChooseIt) {
  ZMParentsLockDataManager data;
  data.OnDataReceived(R"({ "accessPointConfigs": [ { "accessPoint": "news", "easyModeEnabled": true },
                                                   { "accessPoint": "shop", "easyModeEnabled": false } ] })");
  data.OnDataReceived(" ");
  EXPECT_EQ(data.DataStatus(), ZMParentsLockDataStatus::Corrupted);
  using enum ZMBaseCountryCode;
  const struct {
    ZMBaseCountryCode country;
    const char* accessPoint;
    const char* type;
  } cases[] = {{CN, "news", "ZMParentsLock_CN_Easy"}, {CN, "shop", "ZMParentsLock_CN_Hard"},
               {CN, "", "ZMParentsLock_CN_Hard"},     {CN, "elsewhere", "ZMParentsLock_CN_Hard"},
               {US, "news", "ZMParentsLock_Global"},  {Unknown, "news", "ZMParentsLock_Global"}};
  for (const auto& [country, accessPoint, type] : cases) {
    Runtime().gameInformationData.countryCode = country;
    EXPECT_EQ(data.GenerateShowData(accessPoint, false).ParentLockType, type) << accessPoint;
  }
  Runtime().baseInformationData.killParentsLock = true;
  EXPECT_TRUE(data.GenerateShowData("news", false).IsKilled);
  EXPECT_FALSE(data.GenerateShowData("news", true).IsKilled);
  ZMParentsLockManager::Show(Bind(&asker, [this](bool passed) { outcomes.push_back(passed); }));
  EXPECT_THAT(outcomes, ElementsAre(true));
}

TEST_F(LockTest, WhoHearsOfItsOpeningMayCloseIt) {
  engine::Owner listener;
  ZMParentsLockManager::Instance().OnParentsLockOpen.Add(&listener, [] { ZMParentsLockManager::ForceClose(); });
  ZMParentsLockManager::Show(Bind(&asker, [this](bool passed) { outcomes.push_back(passed); }));
  world.Run(1);
  EXPECT_THAT(outcomes, ElementsAre(false));
  EXPECT_FALSE(world.Find<ZMParentsLockBase>(engine::Include::Inactive)) << "it is gone";
}

TEST_F(LockTest, TheWayToANewerVersionWaitsForTheLockThatIsOpen) {
  Open<ZMParentsLockBase>(ZMBaseCountryCode::CN);
  ZMUpdaterAlertController::OnAlertClosed("0", {.isRequired = true, .appStoreUrl = "https://store.example"});
  world.Run(1);
  ZMParentsLockManager::ForceClose();
  EXPECT_FALSE(ZMParentsLockManager::IsActiveAndVisible());
  world.Run(1);
  EXPECT_TRUE(ZMParentsLockManager::IsActiveAndVisible());
}

TEST_F(LockTest, FormulasAreReadFromCells) {
  using Reader = ZMParentsLockFormulasReader;
  EXPECT_THAT(Reader::ReadRow(R"(7x8,"a, ""b""",,12÷4,)"), ElementsAre("7x8", "a, \"b\"", "", "12÷4"));
  EXPECT_EQ(Reader::GetFormula(" 7 x 8 ")->GetResult(), 56);
  EXPECT_EQ(Reader::GetFormula("12÷4")->Text(), "12÷4=");
  for (const char* wrong : {"12÷0", "3+4", "", "7 x 8 x 2", "x"}) EXPECT_FALSE(Reader::GetFormula(wrong)) << wrong;

  const auto& lock = Open<ZMParentsLockChinaHard>(ZMBaseCountryCode::CN);
  std::vector<int> keys;
  for (const auto* key : lock.Object().GetAllBelow<ZMParentsLockChinaHardKeyPad>()) keys.push_back(key->Number);
  Reader reader;
  for (const ZMParentsLockFormula& formula : reader.GetCSVData()) {
    EXPECT_THAT(keys, testing::Contains(formula.GetResult())) << formula.Text();
  }
}

TEST_F(LockTest, ThreeWrongAnswersCloseTheSumAndOneRightOpensIt) {
  ZMParentsLockManager::AddShowConfigByAccessPoint("door", {.DisableSound = true, .CustomTitle = "The door"});
  auto& lock = Open<ZMParentsLockChinaHard>(ZMBaseCountryCode::CN, "door");
  EXPECT_TRUE(lock.customTitleText->IsRunning());
  ZMParentsLockManager::Show(Bind(&asker, [this](bool passed) { outcomes.push_back(passed); }));
  EXPECT_THAT(outcomes, ElementsAre(false)) << "one is open already";
  for (int i = 0; i < 3; ++i) {
    Press(lock, lock.Formula()->GetResult() == 4 ? 6 : 4);
    Press(lock, lock.Formula()->GetResult());  // it is shaking
    world.Run(1.3);
  }
  world.Run(0.5);
  EXPECT_THAT(outcomes, ElementsAre(false, false));
  EXPECT_FALSE(ZMParentsLockManager::IsActiveAndVisible());

  auto& next = Open<ZMParentsLockChinaHard>(ZMBaseCountryCode::CN);
  EXPECT_FALSE(next.customTitleText->IsRunning());
  Press(next, next.Formula()->GetResult());
  world.Run(0.3);
  EXPECT_EQ(outcomes.size(), 2u);
  world.Run(0.2);
  EXPECT_THAT(outcomes, ElementsAre(false, false, true));
}

TEST_F(LockTest, AYearOfBirthIsThatOfAGrownUp) {
  using namespace std::chrono;
  engine::WallClock::Set(sys_days(year(2024) / 6 / 1));
  const std::pair<const char*, bool> years[] = {{"2010", true},  {"2011", false}, {"1924", true},
                                                {"1923", false}, {"2030", false}, {"0000", false}};
  for (const auto& [year, passes] : years) {
    outcomes.clear();
    auto& lock = Open<ZMParentsLockYearOfBirthParentsLock>(ZMBaseCountryCode::US);
    for (const char digit : std::string_view(year)) Press(lock, digit - '0');
    world.Run(1.5);
    EXPECT_EQ(!outcomes.empty(), passes) << year;
    ZMParentsLockManager::ForceClose();
    world.Run(0.1);
    EXPECT_THAT(outcomes, ElementsAre(passes)) << year;
  }
}

TEST_F(LockTest, AllOfItIsSeenWhenTheScreenIsTurned) {
  engine::Screen::Set({1280, 720});
  const auto& lock = Open<ZMParentsLockChinaHard>(ZMBaseCountryCode::CN);
  const engine::Box wide = lock.failedAnimationTarget->WorldBox();
  engine::Screen::Set({720, 1280});
  world.Run(0.1);
  const engine::Box card = lock.failedAnimationTarget->WorldBox();
  EXPECT_GE(card.min.x, 0);
  EXPECT_LE(card.max.x, 720);
  engine::Screen::Set({1280, 720});
  world.Run(0.1);
  EXPECT_EQ(lock.failedAnimationTarget->WorldBox().Size(), wide.Size());
}

TEST_F(LockTest, NoMereTapOpensTheSlidersOrTheYears) {
  ZM::Base::ZMBaseEventAggregator::GetEvent<ZM::Base::OnParentsLockDataEvent>().Publish(
      R"({ "accessPointConfigs": [ { "accessPoint": "news", "easyModeEnabled": true } ] })");
  engine::Screen::Set({1280, 720});
  engine::Pointers::Instance();
  using Kind = engine::WindowEvent::Kind;
  int heard = 0;
  for (const auto country : {ZMBaseCountryCode::CN, ZMBaseCountryCode::US}) {
    for (int x = 20; x < 1280; x += 40) {
      for (int y = 20; y < 720; y += 40) {
        if (!ZMParentsLockManager::IsActiveAndVisible()) Open<ZMParentsLockBase>(country, "news");
        for (const Kind kind : {Kind::TouchDown, Kind::TouchUp}) {
          engine::WindowEvents::Instance().Add({.kind = kind, .primary = true, .position = {x, y}});
          world.Run(0.05);
        }
        heard += !ZMParentsLockManager::Current() || !ZMParentsLockManager::Current()->CanBeUsed();
        world.Run(2);
      }
    }
    ZMParentsLockManager::ForceClose();
    world.Run(0.1);
  }
  EXPECT_GT(heard, 4) << "the handle shakes, and the close button closes";
  EXPECT_THAT(outcomes, testing::Each(false));
}

TEST_F(LockTest, TheSliderPassesAtItsEndAndRunsBackFromElsewhere) {
  ZM::Base::ZMBaseEventAggregator::GetEvent<ZM::Base::OnParentsLockDataEvent>().Publish(
      R"({ "accessPointConfigs": [ { "accessPoint": "news", "easyModeEnabled": true } ] })");
  auto& lock = Open<ZMParentsLockChinaEasy>(ZMBaseCountryCode::CN, "news");
  const auto& finger = lock.slider->Object().Need<engine::PointerEvents>();
  for (const float value : {0.f, 50.f, 95.4f}) {
    finger.onPressed({});
    lock.slider->SetValue(value);
    finger.onReleased({});
    EXPECT_FALSE(lock.CanBeUsed()) << value;
    world.Run(0.8);
    EXPECT_TRUE(lock.CanBeUsed()) << value;
    EXPECT_EQ(lock.slider->Value(), 0);
  }
  finger.onPressed({});
  lock.slider->SetValue(96);
  finger.onReleased({});
  finger.onPressed({});  // too late to take it back
  world.Run(0.5);
  EXPECT_THAT(outcomes, ElementsAre(true));
}

}  // namespace
}  // namespace Inkleaf
