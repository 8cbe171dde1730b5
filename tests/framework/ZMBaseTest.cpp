#include "common/log/ZMLogger.h"
#include "engine/fields/Records.h"
#include "engine/fields/RegisterClass.h"
#include "engine/files/Preferences.h"
#include "framework/TestModules.h"
#include "framework/TestPopups.h"
#include "framework/ZMBase.h"
#include "framework/backend/ZMBaseDataFetcher.h"
#include "framework/backend/ZMBaseDataFetcherResponse.h"
#include "framework/events/DataEvents.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "framework/testmode/ZMBaseTestModeDataManager.h"
#include "support/LogLines.h"
#include "support/TestScenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

struct Diagnostics;

struct ZMBaseTest : testing::Test {
  ZMBaseTest() {
    RegisterTestModules();
    ZMLogger::Enable<Diagnostics>();  // test mode would silence the logger
    world.scenes.Load("ZMStarter");
    data.baseInformationData.killPrivacyPolicy = true;
    Hear<OnAllModulesInitializedEvent>("all initialized");
    Hear<OnDataFetchStartedEvent>("fetch started");
    Hear<OnDataFetchNotAllowedEvent>("fetch not allowed");
    Hear<OnDataFetchedEvent>("fetched");
    Hear<OnDataFetchFailureEvent>("fetch failed");
    Hear<OnUtilitiesAndModulesLaunchedEvent>("all launched");
  }
  template <class TEventType>
  void Hear(const char* name) {
    ZMBaseEventAggregator::GetEvent<TEventType>().Subscribe(&listener,
                                                            [this, name](auto...) { heard.push_back(name); });
  }
  void Start() {
    scenes.AddAsset("ZMBaseRuntimeData.json", engine::WriteRecord(data));
    ZMBase::TryAutoInitializeModules();
  }
  std::vector<std::string> Take() { return std::exchange(heard, {}); }

  TestScenes scenes{"ZMStarter"};
  engine::World world;
  engine::Owner listener;
  ZMBaseRuntimeCoreData data = TestRuntimeData();
  std::vector<std::string> heard;
  LogLines log;
};

TEST_F(ZMBaseTest, TheStartGoesOnPastAModuleAndAListenerThatThrow) {
  Doings::Get().broken = {"ZMAccount"};
  ZMBaseEventAggregator::GetEvent<OnAllModulesInitializedEvent>().Subscribe(
      &listener, [] { throw std::runtime_error("a listener"); });
  Start();
  ZMBase::Instance().LaunchUtilitiesAndModules();
  EXPECT_THAT(heard, testing::IsSupersetOf({"all initialized", "fetch started", "all launched"}));
}

TEST_F(ZMBaseTest, TheStartGoesOnPastAServiceThatThrows) {
  ZMBaseTestModeDataManager::EnableForNextStart();  // its controls have no template here
  Start();
  ZMBase::Instance().LaunchUtilitiesAndModules();
  EXPECT_THAT(heard, Contains("all launched"));
}

TEST_F(ZMBaseTest, AskingForTheRootAtTheEndStartsNoSecondFramework) {
  struct Tidy : engine::Component {
    void OnDestroyed() override { ZMBase::Instance().LaunchUtilitiesAndModules(); }
  };
  Start();
  world.Persistent<Tidy>("Tidy");
  Doings& doings = Doings::Get();
  doings.all.clear();
  world.Quit();
  EXPECT_THAT(doings.all, IsEmpty());
}

TEST_F(ZMBaseTest, GoesFromTheFirstSceneToLaunchedModules) {
  engine::RegisterClasses<TestPopups>();
  EXPECT_FALSE(ZMBase::IsOnScreen());
  Start();
  EXPECT_TRUE(ShownPopups::Get().initialized);
  EXPECT_THAT(Take(), ElementsAre("all initialized", "fetch started"));
  ZMBase& root = ZMBase::Instance();
  root.OnUtilitiesAndModulesLaunched.Add(&listener, [this] { heard.push_back("told"); });
  root.LaunchUtilitiesAndModules();
  EXPECT_THAT(Take(), ElementsAre("all launched", "told"));

  log.Take();
  ZMBaseDataFetcher::Instance().OnDataFetchComplete(ZMBaseDataFetcherResponse::Read(R"({"token": "secret"})"));
  EXPECT_THAT(Take(), ElementsAre("fetched"));
  EXPECT_THAT(log.Take(), Each(Not(HasSubstr("secret"))));
}

TEST_F(ZMBaseTest, FetchesAgainWhenAsked) {
  Start();
  world.Run(0.1);
  EXPECT_THAT(Take(), Contains("fetch failed"));
  ZMBaseEventAggregator::GetEvent<OnDataReFetchRequestedEvent>().Publish();
  EXPECT_THAT(Take(), ElementsAre("fetch started"));
}

TEST_F(ZMBaseTest, RespectsWhoDeclines) {
  data.baseInformationData.killPrivacyPolicy = false;
  engine::Preferences::SetInteger("StatusOfPrivacyPolicyKey", static_cast<int>(ZMBaseLegalAgreementStatus::Decline));
  Start();
  ZMBase::Instance().LaunchUtilitiesAndModules();
  EXPECT_THAT(Doings::Get().all, IsEmpty());  // not before the answer, whoever asks
  world.Run(0.1);
  EXPECT_THAT(Doings::Get().all, ElementsAre("ZMAccount initializes", "ZMUpdater initializes", "Game initializes",
                                             "ZMAccount launches", "ZMUpdater launches", "Game launches"));
  EXPECT_THAT(Take(), ElementsAre("all initialized", "fetch not allowed", "all launched"));
}

TEST_F(ZMBaseTest, FetchesNothingWithoutOutgoingTraffic) {
  data.baseInformationData.killOutgoingTraffic = true;
  Start();
  EXPECT_THAT(Take(), ElementsAre("all initialized", "fetch not allowed"));
  EXPECT_THAT(log.Take(),
              Contains("<color=orange>ZMBase</color>: Outgoing traffic is not allowed. Data fetching will not start. | "
                       "HasDeclinedAgreement = False"));
}

TEST_F(ZMBaseTest, TheLoggerFollowsTestMode) {
  Start();
  ZMLogger::Disable<Diagnostics>();
  EXPECT_FALSE(ZMLogger::IsEnabled());
  ZMBaseTestMode::Instance().OnTestModeToggled(true);
  EXPECT_TRUE(ZMLogger::IsEnabled());
  ZMBaseTestMode::Instance().OnTestModeHidden();
  EXPECT_FALSE(ZMLogger::IsEnabled());
}

TEST_F(ZMBaseTest, BeginsAnewAfterItsObjectIsDestroyed) {
  Start();
  ZMBase::Instance().Object().Destroy();
  EXPECT_FALSE(ZMBase::IsOnScreen());
  world.Frame(0.1);
  Take();
  ZMBase::Instance().LaunchUtilitiesAndModules();
  EXPECT_THAT(Take(), Contains("all launched"));
}

}  // namespace
}  // namespace ZM::Base
