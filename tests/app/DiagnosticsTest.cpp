#include "Device.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "qa/console/ZMBaseDebuggingUtilities.h"
#include "qa/diagnostics/DebugLogDiagnosticsProvider.h"
#include "qa/diagnostics/ZMDiagnostics.h"

#include <boost/json.hpp>
#include <gmock/gmock.h>

#include <regex>
#include <set>

namespace {

using namespace engine;
using testing::HasSubstr;
using testing::Not;

const std::string kOpenCentre = R"(
    see MyCenterBtn 30
    gone LeftDoor 10
    tap MyCenterBtn
    unlock
    see LKOfficalWeChatPopup/Sheet
    key Escape)";
const std::string kEnable = "agreed" + kOpenCentre + R"(
    see ZMDiagnostics 5
    tap ZMDiagnostics
    wait 1
    text MessageText "You are about to enter Debug-mode. If this was not intended, please exit immediately."
    tap LeftButton
    wait 1
    tap ZMDiagnostics
    wait 1
    tap RightButton
    wait 1
    tap RightButton
    wait 1
    tap RightButton
    ended)";

struct Diagnostics : Device {
  std::string LastReport() {
    const auto requests = backend.Requests("/reports");
    for (const auto& section : requests.empty() ? std::vector<BackendProcess::Section>() : requests.back().sections) {
      if (section.fileName == "logs.txt") return section.body;
    }
    return {};
  }
};

TEST_F(Diagnostics, AParentSwitchesThemOnAndTheReportArrivesThoughTheFirstUploadFails) {
  ASSERT_EQ(Play(kEnable), "");
  backend.AddFault(R"({"path": "/reports", "times": 1, "answer": {"status": 500}})");
  // They last over a restart.
  EXPECT_EQ(Play("see HeaderText 20\nquit"), "");
  EXPECT_EQ(Play(R"(see MyCenterBtn 30
                    gone LeftDoor 10
                    see HeaderText
                    tap MyCenterBtn
                    see FormulaText
                    tap SubmitButton
                    text HeaderText "Please close any popups before sending report."
                    wait 3
                    text HeaderText "Diagnostic mode enabled: Reproduce issue and press 'Submit' to send report."
                    key Escape
                    gone FormulaText 2
                    tap SubmitButton
                    wait 1
                    tap RightButton
                    see MessageText 20
                    text MessageText "Something went wrong during the upload, please try again."
                    tap RightButton
                    wait 3
                    see MessageText 20
                    tap RightButton
                    wait 1
                    gone HeaderText)"),
            "");
  EXPECT_EQ(backend.Requests("/reports").size(), 2u);
  EXPECT_THAT(LastReport(), HasSubstr("Diagnostics Enabled."));
  EXPECT_EQ(Play("see MyCenterBtn 30\ngone HeaderText"), "");

  // Cancelled on the overlay, they are off for good too.
  Inkleaf::ZMDiagnostics::WriteDiagnosticsEnabledFile(true);
  EXPECT_EQ(Play("see HeaderText 20\ntap CancelButton\nwait 1\ngone HeaderText"), "");
  EXPECT_FALSE(std::filesystem::exists(Files::DataFolder() / Inkleaf::ZMDiagnostics::DiagnosticsEnabledFileName));
}

std::string sharedLog;
boost::json::array accounts;  // of those who were signed in, as the application knows them

Routine KeepLog(ScriptLine) {
  const auto& account = ZM::Base::Account::ZMBaseAccountProxyManager::Instance();
  boost::system::error_code none;
  accounts.push_back({{"token", account.GetAccountToken()},
                      {"profile", boost::json::parse(account.TryGetUserData().value_or(""), none)}});
  sharedLog = ZM::Base::ZMBaseDebuggingUtilities::ConsoleLogs();
  co_return;
}

/// All that the run knew of its families, and told the backend, which nobody else may read.
std::set<std::string> Secrets(BackendProcess& backend) {
  static const std::regex kSecret(
      "token|open_?id|union_?id|phone|mobile|e?mail|password|birthday|secret|loginidentifier|"
      "(validation|auth[a-z]*)_?code|^code$",
      std::regex::icase);
  std::set<std::string> secrets;
  const std::function<void(const boost::json::value&, bool)> collect = [&](const boost::json::value& value,
                                                                           bool isAccount) {
    if (const auto* record = value.if_object()) {
      for (const auto& [name, inner] : *record) {
        const bool isSecret = (isAccount && name == "name") || std::regex_search(std::string(name), kSecret);
        if (isSecret && inner.is_string()) secrets.emplace(inner.get_string());
        collect(inner, isAccount);
      }
    } else if (const auto* list = value.if_array()) {
      for (const auto& inner : *list) collect(inner, isAccount);
    }
  };
  collect(accounts, true);
  for (const auto& request : backend.Requests()) {
    for (const auto& [name, value] : request.headers) {
      if (name == "Authorization" || name == "x-api-key") secrets.insert(value);
    }
    for (const auto& [name, value] : request.query) {
      if (std::regex_search(name, kSecret)) secrets.insert(value);
    }
    boost::system::error_code none;
    collect(boost::json::parse(request.body, none), false);
  }
  std::erase_if(secrets, [](const std::string& one) { return one.size() < 4; });
  return secrets;
}

TEST_F(Diagnostics, NeitherTheReportNorTheSharedLogTellsWhoSomebodyIs) {
  ScriptCommands::Add({"keep-log", "", "keeps the log that testers share, and who is signed in", KeepLog});
  ASSERT_EQ(Play(kEnable), "");
  EXPECT_EQ(Play("test-mode" + kOpenCentre + R"(
                    tap ZMAccount
                    see ZMAccountUIPanelMobileAuthentication
                    type "13800138000"
                    key Return
                    see Words/From
                    type-code
                    tap ToggleAgreement/Box
                    tap BtnLoginSignUp
                    see ZMAccountUIGenericPopup
                    gone ZMLoadingPopup 10
                    keep-log
                    tap ButtonOne
                    until MyCenterBtn "key Escape"
                    sign-out
                    wait 1
                    sign-in 4 lin
                    wait 2
                    tap MyCenterBtn
                    unlock
                    tap LKMyCenterWeChatBindingService
                    see MessageText 10
                    gone Landscape/Circle
                    tap RightButton
                    see Right/SaveButton 5
                    until Lesson1/你好 "key Escape"
                    stand-in L03W00C1T01 samples/Two
                    tap Lesson1/你好
                    see Task1
                    until HotAirBalloon "tap Task1" "tap RightButton"
                    solve well RetryButton
                    keep-log
                    tap ZMDiagnosticsOverlay/Safe/Strip/SubmitButton
                    wait 1
                    tap RightButton
                    see MessageText 20)"),
            "");
  const std::string report = LastReport();
  ASSERT_THAT(report, HasSubstr("L03W00C1T01"));
  ASSERT_THAT(sharedLog, HasSubstr("L03W00C1T01"));
  auto secrets = Secrets(backend);
  EXPECT_THAT(secrets, testing::IsSupersetOf({"+8613800138000", "乐乐"}));
  secrets.insert("13800138000");  // as it was typed
  secrets.insert(Files::DataFolder());
  for (const std::string& secret : secrets) {
    EXPECT_THAT(report, Not(HasSubstr(secret)));
    EXPECT_THAT(sharedLog, Not(HasSubstr(secret)));
  }
}

TEST(DiagnosticsReport, EmptiesWhatTellsOfAPerson) {
  using Inkleaf::DebugLogDiagnosticsProvider;
  EXPECT_EQ(
      DebugLogDiagnosticsProvider::WithoutPersons(
          R"({"id":"7","email":"lin@family.example","kidProfileDatas":[{"id":3,"name":"乐乐","birthday":"2021-05-01",)"
          R"("age":4,"gender":"F"}],"vipData":{"vipChannels":[{"type":"wecorp","data":"wm-81"}]}})"),
      R"({"id":"7","email":"","kidProfileDatas":[{"id":0,"name":"","birthday":"",)"
      R"("age":4,"gender":"F"}],"vipData":{"vipChannels":[{"type":"wecorp","data":""}]}})");
}

TEST(DiagnosticsReport, KeepsTheNewestLinesAndSixOfOneThatIsRepeated) {
  World world;
  log::SetEcho(false);
  Inkleaf::ZMDiagnosticsLogCacher cache(750);
  for (int i = 0; i < 10; ++i) log::Warning("again");
  for (int i = 0; i < 3; ++i) log::Message("line {}", i);
  log::Deliver();
  EXPECT_EQ(cache.Entries().size(), 9u);
  EXPECT_EQ(cache.Entries().front(), "Warning : again\n");
  for (int i = 0; i < 751; ++i) log::Message("other {}", i);
  log::Deliver();
  EXPECT_EQ(cache.Entries().size(), 750u);
  EXPECT_EQ(cache.Entries().front(), "Log : other 1\n");
  log::SetEcho(true);
}

}  // namespace
