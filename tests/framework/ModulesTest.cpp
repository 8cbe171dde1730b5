/*
 * Takes the modules through their life under ZMBaseModuleProxyManager: chosen by the runtime data,
 * initialized in a start-up scene, launched, and handed the screen. The test modules write what
 * they do into Doings, and the fixture adds the manager's own events to the same list, so one
 * sequence shows who acted when. Take empties the list, so each expectation covers only what came
 * since the one before. A module named in doings.slow does not report that it is ready; Report
 * does so in its place.
 */
#include "engine/fields/RegisterClass.h"
#include "framework/TestModules.h"
#include "framework/modules/ZMBaseModuleProxyManager.h"
#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"
#include "support/LogLines.h"
#include "support/TestScenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

struct TestCounter : IZMBaseAnalyticsProxy {
  // Writes down the first parameter only and expects it to be text; an event without parameters or
  // with another type there would throw.
  void LogEvent(Service, const std::string& name, const Parameters& parameters) override {
    Doings::Get().all.push_back(name + " " + parameters.at(0).first + "=" +
                                std::get<std::string>(parameters.at(0).second));
  }
};
ENGINE_DESCRIBE(TestCounter, (IZMBaseAnalyticsProxy), ())

struct Stranger : IZMBaseModuleProxy {
  std::string GetModuleKey() const override { return "Stranger"; }
};
ENGINE_DESCRIBE(Stranger, (IZMBaseModuleProxy), ())

struct ModulesTest : testing::Test {
  ModulesTest() {
    RegisterTestModules();
    engine::RegisterClasses<TestCounter>();
  }

  ZMBaseModuleProxyManager& Manager(const ZMBaseRuntimeCoreData& data = TestRuntimeData()) {
    // Replaces any manager from before, so pointers to modules taken from that one must not be
    // used afterwards. The classes have to be registered by now.
    manager.emplace(data);
    manager->OnAllModulesInitialized.Add(&listener, [this] { doings.all.push_back("all initialized"); });
    manager->OnAllModulesLaunched.Add(&listener, [this] { doings.all.push_back("all launched"); });
    manager->OnModuleOnScreen.Add(
        &listener, [this](const std::string& key, bool on) { doings.all.push_back(key + (on ? " on" : " off")); });
    return *manager;
  }
  std::vector<std::string> Take() { return std::exchange(doings.all, {}); }
  void Report(const std::string& key) { ZMBaseEventAggregator::GetEvent<OnModuleInitializedEvent>().Publish(key); }

  TestScenes scenes{"ZMStarter", "Lesson"};
  engine::World world;
  engine::Owner listener;
  Doings& doings = Doings::Get();
  // The last member is destroyed first, so the listener and the world are still there when the
  // manager goes.
  std::optional<ZMBaseModuleProxyManager> manager;
};

TEST_F(ModulesTest, AreThoseThatAreEnabledInTheirOrder) {
  Manager();
  EXPECT_THAT(manager->GetEnabledModulesKeys(), ElementsAre("ZMAnalytics", "ZMAccount", "ZMUpdater", "Game"));
  // Of two with the same key the one that was registered later.
  EXPECT_EQ(dynamic_cast<EarlierUpdater*>(manager->GetModuleByKey("ZMUpdater")), nullptr);
  manager->ExcludeModulesByName(std::array<std::string_view, 2>{"ZMAnalytics", "ZMHuawei"});
  // With default data no record is enabled, yet the game's own module remains.
  EXPECT_THAT(Manager(ZMBaseRuntimeCoreData()).GetEnabledModulesKeys(), ElementsAre("Game"));
}

TEST_F(ModulesTest, WithoutARecordAreAMistakeAndDisabledOnesAreNot) {
  engine::RegisterClasses<Stranger>();
  LogLines log;
  Manager(ZMBaseRuntimeCoreData());
  // The one error is for Stranger, which has no record. The other modules have one that is merely
  // off, and that is not worth an error.
  EXPECT_THAT(log.Take(), Contains(testing::StartsWith("error: ")).Times(1));
  EXPECT_EQ(manager->GetModuleByKey("Stranger"), nullptr);
}

TEST_F(ModulesTest, InitializeInAStartUpSceneAndLaunchWhenAsked) {
  Manager().TryInitializeModules();
  // Not a start-up scene, so the request made above stays open.
  world.scenes.Load("Lesson");
  EXPECT_THAT(Take(), IsEmpty());
  // The start-up scene counts even when it is loaded on top of another.
  world.scenes.Load("ZMStarter", engine::SceneMode::Additive);
  EXPECT_THAT(Take(), ElementsAre("ZMAnalytics initializes", "ZMAccount initializes", "ZMUpdater initializes",
                                  "Game initializes", "all initialized"));
  // Neither a new start-up scene nor another request initializes the modules twice.
  world.scenes.Load("ZMStarter");
  manager->TryInitializeModules();
  EXPECT_THAT(Take(), IsEmpty());
  manager->LaunchEnabledModules();
  EXPECT_THAT(Take(), ElementsAre("ZMAnalytics launches", "ZMAccount launches", "ZMUpdater launches", "Game launches",
                                  "all launched"));
}

TEST_F(ModulesTest, ALaunchWaitsForTheLastModule) {
  doings.slow = {"ZMAccount", "Game"};
  Manager().LaunchEnabledModules();  // before they were initialized, in any scene
  // One of the two slow modules is still missing, so the launch that was asked for goes on
  // waiting.
  Report("Game");
  manager->LaunchEnabledModules();  // and once more meanwhile
  Take();
  Report("ZMAccount");
  // Although the launch was asked for twice, each module launches once.
  EXPECT_THAT(Take(), ElementsAre("all initialized", "ZMAnalytics launches", "ZMAccount launches", "ZMUpdater launches",
                                  "Game launches", "all launched"));
}

TEST_F(ModulesTest, LateOnesAreReportedAndWaitedFor) {
  // This is the form in which TestCounter notes an event, with the module's type still to be
  // added, as in "ProxyType=Game".
  const std::string event = "ZMBase_ModuleProxyInitializationFailed ProxyType=";
  for (const auto& [slow, type] : {std::pair{"ZMAccount", "Framework"}, {"Game", "Game"}}) {
    doings.slow = {slow};
    LogLines log;
    Manager().LaunchEnabledModules();
    // The limit is 5 seconds: after 4.9 nothing is reported yet, after 5.1 it is.
    world.Run(4.9);
    EXPECT_THAT(Take(), testing::Not(Contains(event + type)));
    world.Run(0.2);
    EXPECT_THAT(Take(), ElementsAre(event + type));
    EXPECT_THAT(log.Take(),
                Contains("ZMBaseModuleProxyTracker: 1 failed to initialize within 5 seconds:\n" + std::string(slow)));
    // Being late is reported but is not final; once the module is ready, the launch goes ahead.
    Report(slow);
    EXPECT_THAT(Take(), Contains("all launched"));
    // Longer than the limit once more, to show that the report is not repeated.
    world.Run(6);
    EXPECT_THAT(Take(), IsEmpty());
  }
}

TEST_F(ModulesTest, HandTheScreenToEachOther) {
  Manager();
  auto& account = dynamic_cast<TestAccount&>(*manager->GetModuleByKey("ZMAccount"));
  std::string answer;
  ZMBaseEventAggregator::GetEvent<OnModuleScreenGrantedEvent>().Subscribe(
      &listener, [&](const std::string& key) { answer = key + " may"; });
  ZMBaseEventAggregator::GetEvent<OnModuleScreenDeniedEvent>().Subscribe(
      &listener, [&](const std::string& key) { answer = key + " may not"; });
  auto& game = dynamic_cast<TestGame&>(*manager->GetModuleByKey("Game"));
  const auto request = [&] { ZMBaseEventAggregator::GetEvent<OnModuleScreenRequestEvent>().Publish("Game"); };

  account.Show(true);
  // A module that insists keeps the screen, and the one that asked is told so.
  account.insists = true;
  request();
  EXPECT_EQ(answer, "Game may not");
  account.insists = false;
  request();
  EXPECT_EQ(answer, "Game may");
  // Being granted the screen and being on it are two steps; the game reports the second itself.
  game.SetProxyOnScreen();
  EXPECT_EQ(manager->GetModuleOnScreen(), &game);
  game.SetProxyOffScreen();  // the account comes back
  EXPECT_EQ(manager->GetModuleOnScreen(), &account);
  account.Show(false);
  EXPECT_FALSE(manager->IsAnyModuleOnScreen());
  // There is no "Game off", because the account's return is announced in its place.
  EXPECT_THAT(Take(), ElementsAre("ZMAccount on", "Game on", "ZMAccount on", "ZMAccount off"));

  account.Show(true);
  request();
  game.SetProxyOnScreen();
  // Now the account has nothing to come back to, so the game's leaving is announced itself.
  account.hasLeft = true;
  Take();
  game.SetProxyOffScreen();
  EXPECT_THAT(Take(), ElementsAre("Game off")) << "nobody comes back who could announce itself";
}

}  // namespace
}  // namespace ZM::Base
