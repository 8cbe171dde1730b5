#include "engine/assets/Resources.h"
#include "engine/fields/Records.h"
#include "engine/files/Preferences.h"
#include "engine/run/Application.h"
#include "engine/web/WebClient.h"
#include "framework/TestModules.h"
#include "framework/ZMBase.h"
#include "framework/backend/ZMBaseDataFetcher.h"
#include "framework/backend/ZMBaseDataFetcherResponse.h"
#include "framework/backend/ZMBaseDataFetcherUrl.h"
#include "framework/events/DataEvents.h"
#include "framework/testmode/ZMBaseTestModeDataManager.h"
#include "support/BackendProcess.h"
#include "support/ShippedAssets.h"
#include "support/TestScenes.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

using engine::Preferences;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr auto kRegionKey = "ZMBaseCachedFirstSucceedRequestUrlRegion";

struct DataFetcherTest : testing::Test, engine::Owner {
  DataFetcherTest() {
    RegisterTestModules();
    world.scenes.Load("ZMStarter");
    engine::Application::SetBackend(backend.Address());
    data.baseInformationData.killPrivacyPolicy = true;
    data.baseInformationData.showConnectionScreen = true;  // nobody tries again without being asked
    ZMBaseEventAggregator::GetEvent<OnAllDataReceivedEvent>().Subscribe(this, [this] { heard.push_back("all data"); });
    ZMBaseEventAggregator::GetEvent<OnDataFetchFailureEvent>().Subscribe(this, [this](int code) {
      heard.push_back(fmt::format("failed {}", code));
      if (retries-- > 0) ZMBaseEventAggregator::GetEvent<OnDataReFetchRequestedEvent>().Publish();
    });
  }
  void Start() {
    scenes.AddAsset("ZMBaseRuntimeData.json", engine::WriteRecord(data));
    ZMBase::TryAutoInitializeModules();
  }
  /// Requests whose address holds this text leave later.
  void Delay(std::string address, double seconds) {
    engine::WebClient::Get().TestFaults().push_back({.address = std::move(address), .delay = seconds});
  }

  struct Shipped {
    Shipped() { engine::Resources::AddShipped(); }
  } shipped;
  const ShippedAssets assets;
  TestScenes scenes{"ZMStarter"};
  BackendProcess backend;
  engine::World world;
  ZMBaseRuntimeCoreData data = TestRuntimeData();
  std::vector<std::string> heard;
  int retries = 0;
};

struct Case {
  const char* name;
  std::vector<const char*> faults;
  const char* later;       // the region that takes longer
  const char* remembered;  // from the last start
  const char* heard;
  const char* remembers;
  int askedChina, askedGlobal;
};
void PrintTo(const Case& c, std::ostream* out) { *out << c.name; }

struct DataFetcherStarts : DataFetcherTest, testing::WithParamInterface<Case> {};

TEST_P(DataFetcherStarts, EndInOneAnswer) {
  const Case& c = GetParam();
  for (const char* fault : c.faults) backend.AddFault(fault);
  Delay(c.later, 2);
  if (*c.remembered) Preferences::SetText(kRegionKey, c.remembered);
  Start();
  world.Run(5);
  EXPECT_THAT(heard, ElementsAre(c.heard));
  EXPECT_EQ(Preferences::Text(kRegionKey), c.remembers);
  EXPECT_EQ(backend.Requests("/cn/").size(), c.askedChina);
  EXPECT_EQ(backend.Requests("/us/").size(), c.askedGlobal);
}

INSTANTIATE_TEST_SUITE_P(
    , DataFetcherStarts,
    testing::Values(
        Case{"BothUp", {}, "/us/", "", "all data", "CN", 1, 1},
        Case{"TheFasterDecides", {}, "/cn/", "", "all data", "US", 1, 1},
        Case{"OneDown", {R"({"path": "/cn/", "refuse": true})"}, "/us/", "", "all data", "US", 1, 1},
        Case{"BothDown",
             {R"({"path": "/cn/", "refuse": true})", R"({"path": "/us/", "answer": {"status": 503}})"},
             "/us/",
             "",
             "failed -1",
             "",
             1,
             1},
        Case{"AnErrorCodeDecidesToo",
             {R"({"path": "/cn/", "answer": {"body": "{\"code\": 5}"}})"},
             "/us/",
             "",
             "failed 5",
             "",
             1,
             1},
        Case{"Rubbish",
             {R"({"path": "/cn/", "answer": {"body": "<html>Sign in to this network"}})"},
             "/us/",
             "",
             "failed -1",
             "",
             1,
             1},
        Case{"OnlyTheRememberedRegion", {}, "/us/", "US", "all data", "US", 0, 1},
        Case{
            "TheRememberedRegionIsDown", {R"({"path": "/cn/", "refuse": true})"}, "/us/", "CN", "failed -1", "", 1, 0}),
    [](const auto& one) { return one.param.name; });

TEST_F(DataFetcherTest, AStalledDownloadBeginsAnew) {
  engine::WebClient::Get().TestFaults().push_back({.address = "/?", .stall = 1000, .stallAt = 40, .times = 2});
  Start();
  world.Run(7);
  EXPECT_TRUE(ZMBaseDataFetcher::Instance().IsFetching());
  world.Run(3);
  EXPECT_THAT(heard, ElementsAre("all data"));
  EXPECT_THAT(ZMBaseDataFetcher::Instance().FetchedDataUrl(), testing::StartsWith(backend.Address()));
}

TEST_F(DataFetcherTest, WhoHearsOfAFailureMayFetchAgainAtOnce) {
  Preferences::SetText(kRegionKey, "CN");
  backend.AddFault(R"({"path": "/cn/", "refuse": true})");
  Delay("/us/", 2);
  retries = 1;
  Start();
  world.Run(5);
  EXPECT_THAT(heard, ElementsAre("failed -1", "all data"));
  EXPECT_EQ(Preferences::Text(kRegionKey), "US");
}

TEST_F(DataFetcherTest, OnlyAForcedFetchBeginsAnew) {
  Delay("/?", 2);
  Start();
  world.Run(1);
  ZMBaseDataFetcher::Instance().FetchData(false);
  world.Run(0.5);
  ZMBaseDataFetcher::Instance().FetchData(true);
  world.Run(1);
  EXPECT_THAT(heard, IsEmpty());
  world.Run(2);
  EXPECT_THAT(heard, ElementsAre("all data"));
  EXPECT_EQ(backend.Requests().size(), 2u);
}

TEST_F(DataFetcherTest, SaysWhatItNeeds) {
  data.buildInformationData = {.platform = "Google", .bundleIdentifier = "com.Example", .defaultLanguage = "English"};
  data.accountInformationData.apiVersion = "2";
  data.accountInformationData.dataFetchingArguments = {{"a", "X"}, {"b", "y z"}};
  data.analyticsInformationData.enabled = true;
  Start();
  EXPECT_EQ(ZMBaseDataFetcherUrl::GetBuildInformationUrl(),
            "bundle-identifier=com.example&bundle-version=1.0.0&release-platform=google&language=english"
            "&account-api-version=2&account-arg=a,x;b,y%20z&updater-api-version=&parentslock-api-version="
            "&customgamedata-api-version=");
}

TEST_F(DataFetcherTest, TestModeChoosesTheServerAndTheRegion) {
  ZMBaseTestModeDataManager stored;
  stored.SetIsEnabled(true);
  stored.SetTierType(ZMBaseTestModeTierType::Preview);
  stored.SetForcedRegion(ZMBaseTestModeForcedRegion::GB);
  Start();
  world.Run(1);
  EXPECT_THAT(heard, ElementsAre("all data"));
  const auto requests = backend.Requests("/preview/cn/");
  ASSERT_EQ(requests.size(), 1u);
  EXPECT_EQ(requests[0].query.at("forcedregion"), "gb");
}

TEST(DataFetcherResponse, MendsAnAnswerOnce) {
  std::string marks;
  for (int i = 0; i < 20'000; ++i) marks += "\uFEFF";
  EXPECT_EQ(ZMBaseDataFetcherResponse::Read("\uFEFF{\"code\": 0}").code, 0);
  EXPECT_NE(ZMBaseDataFetcherResponse::Read(marks + "{}").fault, "");
}

}  // namespace
}  // namespace ZM::Base
