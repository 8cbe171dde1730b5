#include "engine/fields/Records.h"
#include "engine/fields/RegisterClass.h"
#include "engine/files/Files.h"
#include "engine/run/Application.h"
#include "engine/web/WebClient.h"
#include "framework/TestModules.h"
#include "framework/TestPopups.h"
#include "framework/ZMBase.h"
#include "framework/connection/ZMBaseConnectionManager.h"
#include "framework/connection/ZMBaseConnectionUtilities.h"
#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"
#include "support/BackendProcess.h"
#include "support/TestScenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using enum ZMBaseConnectionState;

/// What reached one of the two services, as "ConnectionDuration 3 0s - 3s".
struct Counted {
  std::vector<std::string> all;
  static Counted& Get() { return engine::World::Get().Part<Counted>(); }
};
struct TestAnalyticsProxy : IZMBaseAnalyticsProxy {
  void LogEvent(Service service, const std::string& name, const Parameters& parameters) override {
    if (service != Service::SensorsData) return;
    std::string line = name;
    for (const auto& [key, value] : parameters) {
      const auto* text = std::get_if<std::string>(&value);
      line += " " + (text ? *text : std::to_string(std::get<std::int64_t>(value)));
    }
    Counted::Get().all.push_back(line);
  }
};
ENGINE_DESCRIBE(TestAnalyticsProxy, (IZMBaseAnalyticsProxy), ())

struct TestConnection : IConnectionInterface {
  explicit TestConnection(std::string key) : key(std::move(key)) {}
  std::string TargetModuleKey() const override { return key; }
  std::string key;
};

struct ConnectionTest : testing::Test {
  ConnectionTest() {
    engine::RegisterClasses<TestPopups, TestAnalyticsProxy>();
    engine::Application::SetBackend(backend.Address());
    scenes.AddAsset("servers.json", engine::Files::ReadText("assets/servers.json").value());
    world.scenes.Load("ZMStarter");
    data.baseInformationData.killPrivacyPolicy = data.baseInformationData.canPlayOffline = true;
  }
  void Start() {
    scenes.AddAsset("ZMBaseRuntimeData.json", engine::WriteRecord(data));
    ZMBaseConnectionManager::Instance().OnConnectionStatusUpdated.Add(
        &listener, [this](ZMBaseConnectionState state) { states.push_back(state); });
    ZMBase::TryAutoInitializeModules();
  }
  ZMBaseConnectionManager& Manager() { return ZMBaseConnectionManager::Instance(); }

  BackendProcess backend;
  TestScenes scenes{"ZMStarter"};
  engine::World world;
  engine::Owner listener;
  ZMBaseRuntimeCoreData data;
  std::vector<ZMBaseConnectionState> states;
};

struct Way {
  const char* name;
  std::vector<const char*> faults;
  std::vector<bool> answers;  // to the popups that come: true tries again
  ZMBaseConnectionState end;
  std::vector<std::string> watermarks;
};

struct ConnectionWays : ConnectionTest, testing::WithParamInterface<Way> {};

TEST_P(ConnectionWays, EndInOneState) {
  const Way& way = GetParam();
  for (const char* fault : way.faults) backend.AddFault(fault);
  data.baseInformationData.showConnectionScreen = true;
  ShownPopups::Get().answers.assign(way.answers.begin(), way.answers.end());
  Start();
  world.Run(40);
  EXPECT_THAT(states, ElementsAre(way.end));
  EXPECT_EQ(ShownPopups::Get().Watermarks(), way.watermarks);
  EXPECT_THAT(ShownPopups::Get().loading, IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(
    Backend, ConnectionWays,
    testing::Values(Way{"BothRegionsUp", {}, {}, AllServicesOnline, {}},
                    Way{"OneDown", {R"({"path": "/cn/", "refuse": true})"}, {}, AllServicesOnline, {}},
                    Way{"BothDown",
                        {R"({"path": "/cn/", "refuse": true})", R"({"path": "/us/", "refuse": true})"},
                        {true, false},
                        Offline,
                        {"BaseCDF-1", "BaseCDF-1"}},
                    Way{"BackLater",
                        {R"({"path": "/cn/", "times": 2, "refuse": true})",
                         R"({"path": "/us/", "times": 2, "refuse": true})"},
                        {true, true},
                        AllServicesOnline,
                        {"BaseCDF-1", "BaseCDF-1"}},
                    Way{"ErrorCode",
                        {R"({"path": "/cn/", "answer": {"body": "{\"code\": 5}"}})",
                         R"({"path": "/us/", "answer": {"body": "{\"code\": 5}"}})"},
                        {false},
                        Offline,
                        {"BaseCDF5"}},
                    Way{"AMarkAndHalfAnEmoji",
                        {R"({"path": "*", "answer": {"body": "\ufeff{\"code\": 0, \"wechatData\": \"\\ud83c\"}"}})"},
                        {},
                        AllServicesOnline,
                        {}},
                    Way{"Rubbish",
                        {R"({"path": "/cn/", "times": 1, "answer": {"body": "<html>"}})",
                         R"({"path": "/us/", "times": 1, "answer": {"body": "<html>"}})"},
                        {true},
                        AllServicesOnline,
                        {"BaseCDF-1"}}),
    [](const auto& way) { return way.param.name; });

TEST_F(ConnectionTest, AStalledDownloadBeginsAnew) {
  engine::WebClient::Get().TestFaults().push_back({.address = "/cn/", .stall = 1000, .times = 1});
  engine::WebClient::Get().TestFaults().push_back({.address = "/us/", .stall = 1000, .times = 1});
  Start();
  world.Run(30);
  EXPECT_THAT(states, ElementsAre(AllServicesOnline));
  EXPECT_THAT(Counted::Get().all, Contains("ConnectionDuration 8 6s - 10s"));
}

TEST_F(ConnectionTest, WithoutTheConnectionScreenItIsTriedSevenTimes) {
  backend.AddFault(R"({"path": "*", "refuse": true})");
  Start();
  world.Run(5);
  EXPECT_THAT(states, ElementsAre(Offline));
  EXPECT_EQ(std::ranges::count(Counted::Get().all, "ConnectionToZMBackendError ZMBackend_-1"), 7);
  EXPECT_THAT(ShownPopups::Get().all, IsEmpty());
}

TEST_F(ConnectionTest, WhoMayNotAskTheBackendPlaysOffline) {
  data.baseInformationData.killOutgoingTraffic = data.baseInformationData.showConnectionScreen = true;
  Start();
  EXPECT_THAT(states, ElementsAre(Offline));
}

TEST_F(ConnectionTest, WhereOfflinePlayIsForbiddenTheApplicationCloses) {
  data.baseInformationData.canPlayOffline = false;
  backend.AddFault(R"({"path": "*", "refuse": true})");
  Start();
  world.Run(5);
  EXPECT_THAT(states, IsEmpty());
  ASSERT_EQ(ShownPopups::Get().all.size(), 1u);
  EXPECT_FALSE(world.QuitRequested());
  ShownPopups::Get().all.back().onClosed(true);
  EXPECT_TRUE(world.QuitRequested());
}

TEST_F(ConnectionTest, TellsWhenOnlyAPartIsOnline) {
  Start();
  TestConnection account("ZMAccount"), letters("Letters");
  Manager().RegisterConnectionInterface(account);
  Manager().RegisterConnectionInterface(letters);
  world.Run(3.5);
  account.OnReadyToGoOnline(account);
  account.OnFailedToConnectOnline(account, "too late to say so");
  letters.OnFailedToConnectOnline(letters, "no letters");
  EXPECT_THAT(states, IsEmpty());
  ASSERT_EQ(ShownPopups::Get().all.size(), 1u);
  ShownPopups::Get().all.back().onClosed(true);
  EXPECT_THAT(states, ElementsAre(PartiallyOnline));
  EXPECT_TRUE(Manager().IsModuleOnline("ZMAccount"));
  EXPECT_FALSE(Manager().IsModuleOnline("Letters"));
  EXPECT_THAT(Counted::Get().all, Contains("ZMAccount_ConnectionDuration 3 0s - 3s"));
  EXPECT_THAT(Counted::Get().all, Contains("ConnectionModuleFailedToLaunchOnline no letters"));
}

TEST_F(ConnectionTest, ASilentModuleDoesNotKeepTheStartWaiting) {
  Start();
  TestConnection silent("ZMAccount");
  Manager().RegisterConnectionInterface(silent);
  world.Run(19);
  EXPECT_THAT(states, IsEmpty());
  world.Run(2);
  EXPECT_THAT(states, ElementsAre(Offline));
  silent.OnReadyToGoOnline(silent);
  EXPECT_FALSE(Manager().IsModuleOnline("ZMAccount"));
}

TEST_F(ConnectionTest, ModulesHaveTheirTimeAlsoWhenTheirDataAreLate) {
  backend.AddFault(R"({"path": "*", "times": 2, "refuse": true})");
  data.baseInformationData.showConnectionScreen = true;
  Start();
  TestConnection account("ZMAccount");
  Manager().RegisterConnectionInterface(account);
  Manager().RegisterConnectionInterface(account);  // twice is once
  world.Run(18);                                   // a person thinks about the popup
  ASSERT_EQ(ShownPopups::Get().all.size(), 1u);
  ShownPopups::Get().all.back().onClosed(true);
  world.Run(15);
  ShownPopups::Get().isReading = true;
  world.Run(60);
  EXPECT_THAT(states, IsEmpty());
  account.OnReadyToGoOnline(account);
  EXPECT_THAT(states, ElementsAre(AllServicesOnline));
}

TEST(ConnectionDurations, AreGroupedForAnalytics) {
  const std::pair<int, const char*> cases[] = {{-1, "0s - 3s"},   {3, "0s - 3s"},    {4, "3s - 6s"},
                                               {10, "6s - 10s"},  {11, "10s - 15s"}, {20, "15s - 20s"},
                                               {30, "20s - 30s"}, {45, "30s - 45s"}, {46, "45s+"}};
  for (const auto& [duration, segment] : cases) {
    EXPECT_EQ(ZMBaseConnectionUtilities::GetDurationSegment(duration), segment) << duration;
  }
  EXPECT_EQ(ZMBaseConnectionUtilities::GetClampedDuration(75), 45);
}

}  // namespace
}  // namespace ZM::Base
