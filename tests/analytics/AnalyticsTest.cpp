#include "analytics/LKAnalytics.h"
#include "analytics/LearningPosition.h"
#include "analytics/ZMAnalytics.h"
#include "analytics/ZMAnalyticsEventsCacher.h"
#include "analytics/privacy/PrivacyPages.h"
#include "analytics/standins/AnalyticsPlugins.h"
#include "engine/fields/RegisterClass.h"
#include "engine/native/Desktop.h"
#include "engine/run/Application.h"
#include "framework/ZMBase.h"
#include "support/BackendProcess.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"

#include <boost/json.hpp>
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace Inkleaf {
namespace {

using namespace ZMAnalyticsRuntimeUtils;

TEST(AnalyticsParameters, BecomeJson) {
  const WallClock::Moment noon = std::chrono::sys_days(std::chrono::year(2019) / 4 / 11) + std::chrono::hours(11);
  const std::pair<AnalyticsParameters, const char*> cases[] = {
      {{}, "{}"},
      {{{"a", true}, {"b", 7}, {"c", 3.16}, {"none", {}}}, R"({"a":true,"b":7,"c":3.16})"},
      {{{"a\"", "\\ \n"}}, R"({"a\"":"\\ \n"})"},
      {{{"day", noon}}, R"({"day":"2019-04-11"})"},
      {{{"list", AnalyticsList{1, "x", {}}}}, R"({"list":["1","x",""]})"},
      {{{"ready", ZMAnalyticsJsonStringObject{"[1]"}}, {"odd", std::nan("")}}, R"({"ready":[1],"odd":"nan"})"}};
  for (const auto& [parameters, json] : cases) EXPECT_EQ(DictionaryToJSONString(parameters), json);
}

TEST(AnalyticsParameters, AMergeKeepsWhatWasThere) {
  LogLines log;
  AnalyticsParameters parameters{{"a", 1}};
  AppendParametersToDictionary(parameters, {{"a", 2}, {"b", false}});
  EXPECT_EQ(DictionaryToString(parameters), " - a = 1  - b = False ");
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("Can't add parameter: a since")));
}

struct InATask : ILearningPosition {
  std::optional<std::string> CourseId() const override { return "L03W00C3"; }
  std::optional<std::string> TaskId() const override { return "L03W00C3T01"; }
  int QuestionIndex() const override { return 7; }
  bool IsFirstCourseFinished(int) const override { return true; }
};
ENGINE_DESCRIBE(InATask, (ILearningPosition), ())

struct Counting : testing::Test {
  const ShippedAssets assets;
  Counting() {
    AnalyticsPlugins::Register();
    RegisterClasses<ZMBaseAnalyticsProxy, InATask>();
    Application::SetBackend(backend.Address());
  }
  ~Counting() override { world.Quit(); }

  /// Those that have come since the last call, but for the start's own.
  std::vector<std::string> Sent(std::string_view service = "SensorsData") {
    world.Run(16, 0.05);
    std::vector<std::string> events;
    const auto records = boost::json::parse(backend.Control("GET", "analytics"));
    for (const auto& record : records.as_array()) {
      if (record.at("service").as_string() != service || record.at("kind") != "event") continue;
      if (record.at("name") == "ZMAppStart" || record.at("name").as_string().starts_with("Connection")) continue;
      events.push_back(std::string(record.at("name").as_string()) + boost::json::serialize(record.at("properties")));
    }
    backend.Control("POST", "reset");
    return events;
  }

  BackendProcess backend;
  World world;
  ZMAnalytics analytics;
};

TEST_F(Counting, EarlyEventsAreReplayedBeforeLaterOnes) {
  for (const char* name : {"A", "B", "C"}) ZMAnalytics::Instance().SensorsData.LogEvent(name);
  analytics.Initialize();
  world.Run(0.05);
  EXPECT_EQ(ZMAnalyticsEventsCacher::CachedEvents().front().EventName, "B");
  analytics.SensorsData.LogEvent("D");
  analytics.SensorsData.StopTimedEvent("Dropped");
  EXPECT_THAT(Sent(), ElementsAre("A{}", "B{}", "C{}", "D{}"));
}

TEST_F(Counting, ASessionCountsWhenItIsTheFirstOrLongEnough) {
  analytics.Initialize();
  for (const double seconds : {9.5, 12.3, 45.2}) {
    world.Run(seconds, 0.1);
    world.RaisePause(true);
    world.RaisePause(false);
  }
  EXPECT_THAT(Sent(), ElementsAre("ZMSessionPaused{}", R"(SessionEnd{"Duration":10})", "ZMSessionResumed{}",
                                  "ZMSessionPaused{}", "ZMSessionResumed{}", "ZMSessionPaused{}",
                                  R"(SessionEnd{"Duration":46})", "ZMSessionResumed{}"));
}

TEST_F(Counting, EachServiceTakesListsAndNullInItsOwnWay) {
  analytics.Initialize();
  AnalyticsParameters parameters{{"a", {}}, {"b", AnalyticsList{1, 2}}, {"c", 1}};
  analytics.Mixpanel.LogEvent("E", parameters);
  EXPECT_THAT(Sent("Mixpanel"), ElementsAre(R"(E{"a":"","b":[1,2],"c":1})"));
  analytics.EngineAnalytics.LogEvent("E", parameters);
  EXPECT_THAT(Sent("EngineAnalytics"), ElementsAre(R"(E{"c":1})"));
  EXPECT_EQ(parameters.size(), 1u);
}

TEST_F(Counting, TheChannelIsKnownOnlyAfterTheBackendsYes) {
  auto& game = ZM::Base::ZMBase::Instance().RuntimeCoreData().gameInformationData;
  game.region = ZM::Base::ZMBaseRegion::China;
  game.regionsEndpoints = {{"China", backend.Address()}};
  SensorsDataBackendDataChannel channel;
  std::vector<int> failures;
  channel.OnFetchChannelDataFailed.Add(&channel, [&](int code) { failures.push_back(code); });
  for (const char* body : {R"({\"code\": 1})", "{}", "?"}) {
    backend.AddFault(std::string(R"({"path": "/ns/app/channel", "times": 1, "answer": {"body": ")") + body + "\"}}");
  }
  for (int i = 0; i < 4; ++i) {
    EXPECT_EQ(channel.GetChannelData(), "");
    channel.FetchData("id");
    channel.FetchData("again");
    world.Settle();
  }
  EXPECT_THAT(failures, ElementsAre(1, -1, -1));
  EXPECT_EQ(channel.GetChannelData(), "desk");
  EXPECT_EQ(backend.Requests("/ns/app/channel").back().body, R"({"distinctId": "id"})");
}

TEST_F(Counting, TheEnginesServiceOptsOutOnlyWhenAParentSaysSoOnItsPage) {
  analytics.Initialize();
  for (const bool saysSo : {false, true}) {
    analytics.EngineAnalytics.OptOut();
    world.Settle();
    if (saysSo) WebClient::Get().Send(WebRequest::Post(Desktop::Asked().back().back(), "yes", "text/plain"));
    world.Settle();
    world.RaiseFocus(false);
    world.RaiseFocus(true);
    world.Settle();
    EXPECT_EQ(analytics.EngineAnalytics.IsOptedOut(), saysSo);
  }
}

struct CoveredPages : IPrivacyPages {
  Place Open(const std::string&, Callback<>) override { return Place::Nowhere; }
};
ENGINE_DESCRIBE(CoveredPages, (IPrivacyPages), ())

TEST_F(Counting, APrivacyPageThatCannotBeOpenedEndsTheOptOut) {
  RegisterClasses<CoveredPages>();
  analytics.Initialize();
  Owner listener;
  int failed = 0;
  analytics.EngineAnalytics.OnOptOutFailed.Add(&listener, [&](const auto&) { ++failed; });
  analytics.EngineAnalytics.OptOut();
  world.Settle();
  EXPECT_EQ(failed, 1);
}

TEST_F(Counting, TheCatalogueWorksOutItsParameters) {
  using namespace LKAnalytics;
  analytics.Initialize();
  LogStartPlayVideo();
  world.Run(2.2, 0.1);
  LogVideoBeginPlaying("cart", true);
  LogDlcDownloadState(true, "W", 50, 25);
  LogDlcDownloadState(true, "W", 5.5, 100);
  LogDlcDownloadState(false, "W", 5, 0.5);
  LogPlayRecord("KLOK");
  LogEnterCertainWeekPage("W");
  LessonUnlock("W", {{"1", true}, {"2", true}, {"3"}, {"4"}});
  LessonUnlock("W", {{"1"}, {"2"}, {"3"}});
  LogLessonEnd();
  world.Run(700, 5);
  LogLessonEnd();
  EXPECT_THAT(
      Sent(),
      ElementsAre(
          R"(Video_Buffer_Time{"videourlkey_v2":"cart","buffertime_v2":-3})",
          R"(DLC_Download_Succeed{"weekid_v2":"W","size_v2":50,"seconds_v2":30,"speed_v2":999})",
          R"(DLC_Download_Succeed{"weekid_v2":"W","size_v2":5,"seconds_v2":120,"speed_v2":50})",
          R"(DLC_Download_Fail{"weekid_v2":"W","size_v2":5,"seconds_v2":0,"speed_v2":-1})",
          HasSubstr(R"("exerciseid_v2":"L03W00C3T01E07")"), HasSubstr(R"("istrialdone_v2":"L3L5")"),
          HasSubstr(R"("lesson_unlock_v2":"2","nextlessonunlock_v2":"3")"),
          HasSubstr(R"("lesson_unlock_v2":"1","nextlessonunlock_v2":"3")"),
          R"(Lesson_End{"lessontype_v2":"Poem","lessonid_v2":"L03W00C3","timespent_v2":"0-10 seconds","isfirsttime_v2":"True"})",
          HasSubstr(R"("timespent_v2":"5-10 minutes","isfirsttime_v2":"False")")));
}

}  // namespace
}  // namespace Inkleaf
