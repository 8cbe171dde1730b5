#include "Device.h"
#include "engine/run/ScriptCommands.h"
#include "engine/web/WebClient.h"
#include "support/TestScenes.h"

#include <boost/json.hpp>
#include <gmock/gmock.h>

#include <regex>

namespace {

using testing::Contains;
using testing::ElementsAreArray;
using testing::HasSubstr;
using testing::IsEmpty;
using Lines = std::vector<std::string>;

struct Analytics : Device {
  Analytics() {
    current = this;
    engine::ScriptCommands::Add({"cut", "PATH", "", Cut});
  }

  /// What a service has heard, an event a line. Lengths of time read "…"; downloads go by the course's bundles and are
  /// left out.
  Lines Events(std::string_view service = "SensorsData") {
    static const std::regex time(R"(((?:timespent_v2|hotupdatetime_v2|Duration\w*)=)("[^"]*"|\S+))");
    Lines lines;
    const auto records = boost::json::parse(backend.Control("GET", "analytics"));
    for (const auto& record : records.as_array()) {
      if (record.at("service").as_string() != service || record.at("kind") != "event") continue;
      std::string line(record.at("name").as_string());
      if (line.starts_with("DLC_")) continue;
      for (const auto& one : record.at("properties").as_object()) {
        line += " " + std::string(one.key()) + "=" + boost::json::serialize(one.value());
      }
      lines.push_back(std::regex_replace(line, time, "$1…"));
    }
    return lines;
  }

  static engine::Routine Cut(engine::ScriptLine line) {
    current->backend.AddFault(R"({"refuse": true, "path": ")" + line.Text(0) + "\"}");
    co_return;
  }
  static inline Analytics* current = nullptr;
};

std::string Task(const char* thing, const char* then) {
  return std::string("see ") + thing + "/Visual/ContentInOut/Flower 20\nwait 1\ntap Flower\n" +
         "see FinishAndRestart/FinishButton 10\nwait 0.5\ntap FinishAndRestart/FinishButton\n" +
         "see NextButton 20\nwait 1\n" + then + "\ntap NextButton\n";
}

/// From the agreement to the report; something may happen after the first task.
std::string FirstDay(const char* midway) {
  return "see FirstStepPanel/Popup\ntap AgreeButton\nsee Lesson1/你好/HandIcon 30\ngone LeftDoor 10\n"
         "stand-in L03W00C1T01 samples/Two\nstand-in L03W00C1T02 samples/Three\nstand-in L03W00C1T03 samples/Three\n"
         "tap Lesson1/你好\nsee Task1\nwait 1\ntap Task1\nwait 1\ntap RightButton\nwait 1\ntap Task1\n" +
         Task("Two", midway) + Task("Three", "") + Task("Three", "") +
         "see KidTitle\ntap BackButton\nsee Task3\nkey Escape\nsee Lesson2/门/Calling\n";
}

Lines Expected() {
  std::istringstream text(engine::Files::ReadText("tests/app/first-day-events.txt").value_or(""));
  Lines lines;
  for (std::string line; std::getline(text, line);) lines.push_back(line);
  return lines;
}

TEST_F(Analytics, AFirstDayIsCountedInOrder) {
  ASSERT_EQ(Play(FirstDay("") + "wait 16"), "");
  EXPECT_THAT(Events(), ElementsAreArray(Expected()));

  Lines learning = Expected();
  std::erase_if(learning, [](const std::string& line) { return line.starts_with("ZM") || line.starts_with("Conn"); });
  EXPECT_THAT(Events("Mixpanel"), ElementsAreArray(learning));
  EXPECT_THAT(Events("EngineAnalytics"), testing::IsSupersetOf(learning));
  EXPECT_FALSE(std::filesystem::exists(engine::Files::DataFolder() / "pages"))
      << "a day without pages starts no WebKit";
}

TEST_F(Analytics, WhatCannotLeaveWaitsForTheNextStartAndArrivesOnce) {
  // The first batch arrives, but the answer to it doesn't.
  backend.AddFault(R"({"path": "/analytics/events", "times": 1, "cutAfter": 2})");
  ASSERT_EQ(Play(FirstDay("cut /*")), "");
  const Lines expected = Expected();
  EXPECT_LT(Events().size(), expected.size());

  backend.ClearFaults();
  backend.AddFault(R"({"path": "/analytics/events", "times": 1, "answer": {"body": "<h1>Welcome to our hotel"}})");
  ASSERT_EQ(Play("scene Empty\nwait 16"), "");
  Lines events = Events();
  ASSERT_THAT(events, Contains("ZMSessionPaused"));
  events.erase(std::ranges::find(events, "ZMSessionPaused"), events.end());
  EXPECT_THAT(events, ElementsAreArray(expected));
}

TEST_F(Analytics, WithoutANetworkOnlyNewEventsAreWrittenAndAHalfOneSpoilsNone) {
  const auto outbox = engine::Files::DataFolder() / "analytics-outbox.txt";
  const auto text = [&] { return engine::Files::ReadText(outbox).value_or(""); };
  constexpr auto kVisit = "agreed\nsee MyCenterBtn 30\nwait 2";
  backend.AddFault(R"({"path": "/analytics/events", "refuse": true})");
  ASSERT_EQ(Play(kVisit), "");
  const std::string before = text() + text().substr(0, 150);  // the run was killed while it wrote
  WriteFile(outbox, before);
  ASSERT_EQ(Play(kVisit), "");
  EXPECT_THAT(text(), testing::StartsWith(before + "\n"));

  backend.ClearFaults();
  ASSERT_EQ(Play("scene Empty\nwait 40"), "");
  EXPECT_THAT(text(), testing::Not(HasSubstr(before.substr(0, 150))));
  EXPECT_EQ(std::ranges::count(Events(), R"(Enter_LessonSchedulePage from_v2="Initialize")"), 2);
}

TEST_F(Analytics, AChildWhoIsSignedInIsNotNamed) {
  backend.AddFault(R"({"path": "/s/zmf/get", "times": 1, "answer": {"body": "{\"code\": 7}"}})");
  ASSERT_EQ(Play("scene Main\nsee MyCenterBtn 30\ngone LeftDoor 10\nsign-in\nwait 2\n"
                 "stand-in L03W00C1T01 samples/Two\nstand-in L03W00C1T02 samples/Two\n"
                 "tap Lesson1\nsee Task1\nwait 1\ntap Task1\nwait 1\ntap RightButton\nwait 1\ntap Task1\n" +
                 Task("Two", "") + "wait 16"),
            "");
  EXPECT_THAT(Events(), Contains(R"(Action_Task_End taskid_v2="L03W00C1T01" timespent_v2=… )"
                                 R"(from_v2="LessonSchedulePage" isloggedin_v2="True")"));
  const std::string all = backend.Control("GET", "analytics");
  EXPECT_THAT(all, HasSubstr("/s/zmf/get\""));  // the failure is told, without whose it was
  const auto family = boost::json::parse(backend.Control("POST", "family", R"({"name": "lin", "age": 4})"));
  EXPECT_THAT(all, testing::Not(HasSubstr(std::string(family.at("token").as_string()))));
  for (const auto& kid : family.at("profile").at("kidProfileDatas").as_array()) {
    EXPECT_THAT(all, testing::Not(HasSubstr(std::string(kid.at("name").as_string()))));
  }
}

TEST_F(Analytics, AFamilyIsKnownAgainFromTheNextStartOn) {
  ASSERT_EQ(Play("scene Main\nsee MyCenterBtn 30\ngone LeftDoor 10\nsign-in\nwait 1"), "");
  const auto family = boost::json::parse(backend.Control("POST", "family", R"({"name": "lin", "age": 4})"));
  const auto& id = family.at("profile").at("id").as_string();
  const auto latest = [this] {
    const auto records = boost::json::parse(backend.Control("GET", "analytics"));
    boost::json::value found;
    for (const auto& record : records.as_array()) {
      if (record.at("service") == "SensorsData" && record.at("kind") == "event") found = record;
    }
    return found;
  };
  ASSERT_EQ(Play("agreed\nsee MyCenterBtn 60\ngone LeftDoor 10\nwait 16"), "");
  EXPECT_EQ(latest().at("distinctId"), id) << latest();
  EXPECT_THAT(boost::json::serialize(latest().at("common")),
              testing::AllOf(HasSubstr("TestGroup"), HasSubstr("Account_UserId")));

  for (const char* configuration : {"/cn/", "/us/"}) {
    backend.AddFault(fmt::format(R"({{"path": "{}", "refuse": true}})", configuration));
  }
  ASSERT_EQ(Play("agreed\nexpect \"The answer broke off\"\nsee LeftButton 60\ngone Starter 60\ntap LeftButton\n"
                 "see MyCenterBtn 30\ngone LeftDoor 10\nwait 16"),
            "");
  EXPECT_EQ(latest().at("distinctId"), id) << "also where the configuration can't be fetched: " << latest();
}

TEST_F(Analytics, NothingIsCountedForAFamilyThatHasLeft) {
  ASSERT_EQ(Play("scene Main\nsee MyCenterBtn 30\ngone LeftDoor 10\nsign-in\nwait 2\nsign-out\nwait 1\n"
                 "tap MyCenterBtn\nunlock\nsee AboutUs\nwait 16"),
            "");
  const auto family = boost::json::parse(backend.Control("POST", "family", R"({"name": "lin", "age": 4})"));
  const std::string id(family.at("profile").at("id").as_string());
  bool hasLeft = false;
  int later = 0;
  const auto records = boost::json::parse(backend.Control("GET", "analytics"));
  for (const auto& record : records.as_array()) {
    if (record.at("service") != "SensorsData") continue;
    if (hasLeft && ++later) EXPECT_THAT(boost::json::serialize(record), testing::Not(HasSubstr(id)));
    hasLeft = hasLeft || record.at("name") == "Account_Logout";
  }
  EXPECT_GT(later, 0);
}

TEST_F(Analytics, TheBackendsPageShowsTagsAsTextAndOutlivesBrokenRecords) {
  std::string lines;
  int number = 0;
  for (const char* rest :
       {R"("at":"noon","properties":{})", R"("at":1,"properties":7)", R"("at":1,"properties":{"<i>key":"<i>value"})"}) {
    lines += fmt::format(R"({{"session":"\"><i>","number":{},"service":"<i>service","kind":"event","name":"<i>name",)"
                         R"("distinctId":"d",{}}})"
                         "\n",
                         ++number, rest);
  }
  engine::World world;
  const auto ask = [&](engine::WebRequest request) {
    std::string text;
    engine::Owner asker;
    engine::WebClient::Get().Send(std::move(request),
                                  engine::Bind(&asker, [&](engine::WebTransfer& answer) { text = answer.Text(); }));
    world.Settle();
    return text;
  };
  ask(engine::WebRequest::Post(backend.Address() + "/analytics/events", lines, "application/x-ndjson"));
  const std::string html = ask(engine::WebRequest::Get(backend.Address() + "/analytics")) +
                           ask(engine::WebRequest::Get(backend.Address() + "/analytics?session=%22%3E%3Ci%3E"));
  EXPECT_THAT(html, testing::AllOf(HasSubstr("1 records"), HasSubstr("&#62;value"), testing::Not(HasSubstr("<i>"))));
}

TEST_F(Analytics, NothingIsKeptBeforeAParentAgrees) {
  ASSERT_EQ(Play("see FirstStepPanel/Popup\nwait 70\npause 5"), "");
  EXPECT_FALSE(std::filesystem::exists(engine::Files::DataFolder() / "analytics-outbox.txt"));
  EXPECT_THAT(Events(), IsEmpty());
}

TEST_F(Analytics, ATappedReportIsCountedOnTheListOfLessonsOnly) {
  const std::string tapReport = "see ReportButton 20\nwait 1\ntap ReportButton\n";
  const std::string microphone = "wait 1\ntap RightButton\nwait 1\n", counted = "see KidTitle 10\nwait 16";
  const auto taps = [this] {
    return std::ranges::count_if(Events(), [](const std::string& line) { return line.starts_with("Learningreport"); });
  };
  ASSERT_EQ(Play("scene Main\nsee MyCenterBtn 30\ngone LeftDoor 10\ntap Lesson1\n" + tapReport + microphone +
                 tapReport + counted),
            "");
  EXPECT_EQ(taps(), 0);
  ASSERT_EQ(Play("scene LessonsList\nsee CourseItem1 10\nwait 1\ntap CourseItem1\n" + tapReport + counted), "");
  EXPECT_EQ(taps(), 1);
}

TEST_F(Analytics, ARefusedCodeAndAWrongOneAreCountedOnce) {
  backend.AddFault(R"({"path": "/code/send", "times": 1, "answer": {"body": "{\"code\": 1003}"}})");
  ASSERT_EQ(Play("edition world\nagreed\nsee BtnLogin 40\ngone BackgroundFader 20\nsign-in 4 +8613800138000\nsign-out\n"
                 "tap BtnLogin\nunlock\nsee BtnMobileLogin\ntap BtnMobileLogin\nsee BtnSMSCode\ntype \"13800138000\"\n"
                 "key Return\nsee ErrorPopupComponent/MessageText\nwait 61\ntap BtnSMSCode\nsee Words/From\n"
                 "type \"000000\"\nkey Return\nsee ErrorPopupComponent/MessageText\nwait 16"),
            "");
  Lines results = Events();
  std::erase_if(results, [](const std::string& line) {
    return !line.starts_with("ZMAccount_ButtonClick_Result") && !line.starts_with("SendSMSCodeFailed");
  });
  EXPECT_THAT(results,
              ElementsAreArray({R"(SendSMSCodeFailed Error="SendSMSCodeFailed")",
                                R"(ZMAccount_ButtonClick_Result Status="WrongCode" Layout="OS_Mobile_Landscape")"}));
}

TEST_F(Analytics, APhoneMakersErrorIsCountedByItsPlainCode) {
  backend.AddFault(R"({"path": "/account/bind", "times": 1, "answer": {"body": "{\"code\": 4033}"}})");
  ASSERT_EQ(
      Play("edition xiaomi\nscene Main\nsee MyCenterBtn 30\ngone LeftDoor 10\nsign-in 4 +8613800138000\n"
           "tap MyCenterBtn\nunlock\nsee LKOfficalWeChatPopup/Sheet\nkey Escape\ntap ZMAccount\nsee BtnEditAccount\n"
           "tap BtnEditAccount\nsee BtnXiaomi\ntap BtnXiaomi\nsee ZMAccountUIGenericPopup\n"
           "text ZMAccountUIGenericPopup/LayoutContentRoot/Card/ErrorCode AccB4033\nwait 16"),
      "");
  EXPECT_THAT(Events("EngineAnalytics"), Contains(R"(Account_ErrorMessageSeen ErrorID="4033")"));
}

TEST_F(Analytics, TheExampleReachesEachService) {
  ASSERT_EQ(Play("scene AnalyticsExample\nwait 2\ntap Rich\ntap Begin\nwait 1\ntap End\nwait 16"), "");
  for (const char* service : {"SensorsData", "Mixpanel"}) EXPECT_THAT(Events(service), Contains("TestTimedEvent"));
  EXPECT_THAT(Events("EngineAnalytics"), Contains(testing::StartsWith(R"(TestEvent Word="ink" Number=3.5)")));
}

struct OptOut : Analytics {
  OptOut() {
    backend.ChangeSample("configuration/gameData", R"({"countryCode": "US"})");
    Ship(R"("engineAnalyticsEnabled": true)", R"("engineAnalyticsEnabled": false)");
  }
  void Ship(const std::string& setting, const std::string& other) {
    std::string data = shipped;
    assets.AddAsset("ZMBaseRuntimeData.json", data.replace(data.find(setting), setting.size(), other));
  }
  const std::string shipped = *engine::Resources::Text("ZMBaseRuntimeData.json");
  TestScenes assets{};
  const std::string toCentre =
      "scene Main\nsee MyCenterBtn 30\ngone LeftDoor 10\nsign-in\nwait 2\ntap MyCenterBtn\nunlock\n"
      "see LKOfficalWeChatPopup/Sheet\nkey Escape\n";
  const std::string toOverlay = toCentre + "see ZMAnalyticsPrivacy\ntap ZMAnalyticsPrivacy\n";
};

TEST_F(OptOut, OnlyTheBackendsYesCountsAndThenNothingIsCountedAgain) {
  const char* refusals[] = {R"("answer": {"status": 500, "body": "{}"})", R"("answer": {"body": "{\"code\": 1}"})",
                            R"("answer": {"body": "{\"error\": \"busy\"}"})"};
  std::string script = toOverlay + "shot privacy.png\nwait 16\n";
  for (const char* refusal : refusals) {
    backend.AddFault(std::string(R"({"path": "/ns/gdpr-optout", "times": 1, )") + refusal + "}");
    script +=
        "tap OptOutButton\nsee MessageText\ntext MessageText \"Something went wrong, please try again.\"\nwait 1\n"
        "tap RightButton\ngone ProcessingOverlay 1\nwait 1\n";
  }
  ASSERT_EQ(Play(script + "tap OptOutButton\nsee OptOutSuccessfulScreen\nkey Escape\n"
                          "gone OptOutSuccessfulScreen 1\ntap CloseCenterButton\ngone FullScreenOverlay 1\nwait 1\n"
                          "tap MyCenterBtn\nunlock\nsee ZMAnalyticsPrivacy\nwait 20"),
            "");
  const auto asked = backend.Requests("/ns/gdpr-optout");
  ASSERT_EQ(asked.size(), 4u);
  EXPECT_THAT(asked.back().body,
              testing::MatchesRegex(R"(\{"appsflyer":\{"identityValue":"","propertyId":"","apiToken":""\},)"
                                    R"("mixpanel":\{"distinctId":"\w+","projectToken":"none-on-the-desktop"\},)"
                                    R"("sensorsdata":\{"distinctId":"\w+","isLoginId":true,"bundleId":"[a-z.]+"\}\})"));
  EXPECT_EQ(backend.Control("GET", "analytics"), "[]");

  const std::size_t batches = backend.Requests("/analytics/events").size();
  ASSERT_EQ(Play(toOverlay + "see OptOutSuccessfulScreen\nwait 61"), "");
  EXPECT_EQ(backend.Requests("/analytics/events").size(), batches);

  // A service that a later version brings is opted out unasked.
  Ship(R"("engineAnalyticsEnabled": true)",
       R"("appsFlyerEnabled": true, "appsFlyerAppId": "7", "appsFlyerAPIKey": "k")");
  ASSERT_EQ(Play("scene Empty\nwait 1"), "");
  EXPECT_THAT(backend.Requests("/ns/gdpr-optout").back().body, HasSubstr(R"("propertyId":"7","apiToken":"k")"));
}

TEST_F(OptOut, IsForGoodOnlyOnceTheNextStartKnows) {
  EXPECT_EQ(Play("expect \"can't be written\"\n" + toOverlay +
                 "disk full\ntap OptOutButton\nsee MessageText\ngone OptOutSuccessfulScreen 0\ndisk free\nwait 1\n"
                 "tap RightButton\ngone MessageText 1\nwait 1\ntap OptOutButton\nsee OptOutSuccessfulScreen"),
            "");
  EXPECT_EQ(Play(toOverlay + "see OptOutSuccessfulScreen"), "");
}

TEST_F(OptOut, TheEnginesServiceAsksOnItsOwnPageAndIsAskedAgainAlone) {
  assets.AddAsset("ZMBaseRuntimeData.json", shipped);
  ASSERT_EQ(Play(toOverlay + R"(
    see Policy
    tap-link Policy privacy
    see page Privacy
    tap DoneButton
    tap OptOutButton
    see page "One last step"
    tap DoneButton
    see MessageText
    wait 1
    tap RightButton
    wait 1
    tap OptOutButton
    tap page "Stop counting"
    see page "no longer counted"
    tap DoneButton
    see OptOutSuccessfulScreen
    wait 16)"),
            "");
  EXPECT_EQ(backend.Requests("/ns/gdpr-optout").size(), 1u);
  EXPECT_EQ(backend.Control("GET", "analytics"), "[]");
}

engine::Routine Slow(engine::ScriptLine) {
  engine::WebClient::Get().TestFaults().push_back({.address = "gdpr", .delay = 5});
  co_return;
}

TEST_F(OptOut, WhileItIsUnderWayOnlyTheCloseButtonLeaves) {
  engine::ScriptCommands::Add({"slow", "", "", Slow});
  EXPECT_EQ(Play(toOverlay + "slow\ntap OptOutButton\nkey Escape\nwait 0.5\nsee ProcessingOverlay 0\n"
                             "tap CloseButton\nwait 0.5\ntap ZMAnalyticsPrivacy\n"
                             "see ProcessingOverlay 1\nsee OptOutSuccessfulScreen 6"),
            "");
}

TEST_F(OptOut, IsNotOfferedInChina) {
  backend.ChangeSample("configuration/gameData", R"({"countryCode": "CN"})");
  EXPECT_EQ(Play(toCentre + "wait 2\ngone ZMAnalyticsPrivacy"), "");
}

}  // namespace
