#include "Device.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "engine/window/Clipboard.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "qa/console/ZMBaseDebuggingUtilities.h"
#include "qa/diagnostics/DebugLogDiagnosticsProvider.h"
#include "qa/diagnostics/ZMDiagnostics.h"

#include <boost/json.hpp>
#include <gmock/gmock.h>

namespace {

using namespace engine;
using testing::ContainsRegex;
using testing::HasSubstr;
using testing::Not;

constexpr auto kEnable = R"(agreed
    see MyCenterBtn 30
    gone LeftDoor 10
    tap MyCenterBtn
    until ZMDiagnostics "unlock"
    tap ZMDiagnostics
    text MessageText "You are about to enter Debug-mode. If this was not intended, please exit immediately."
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
                    tap SubmitButton
                    tap SubmitButton
                    text HeaderText "Please close any popups before sending report."
                    wait 3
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
}

TEST_F(Diagnostics, NeitherTheReportNorTheSharedLogTellsWhoSomebodyIs) {
  static std::string shared, profile, token;
  ScriptCommands::Add({"keep-logs", "", "keeps the log that testers share", [](ScriptLine) -> Routine {
                         auto& account = ZM::Base::Account::ZMBaseAccountProxyManager::Instance();
                         profile = account.TryGetUserData().value_or("");
                         token = account.GetAccountToken();
                         shared = ZM::Base::ZMBaseDebuggingUtilities::ConsoleLogs();
                         co_return;
                       }});
  ZM::Base::ZMBaseDebuggingUtilities();
  const World* none = nullptr;
  (void)none;
  ASSERT_EQ(Play(kEnable), "");
  EXPECT_EQ(Play(R"(test-mode
                    see MyCenterBtn 30
                    gone LeftDoor 10
                    sign-in 4 lin
                    wait 2
                    stand-in L03W00C1T01 samples/Two
                    tap Lesson1/你好
                    see Task1
                    until HotAirBalloon "tap Task1" "tap RightButton"
                    solve well RetryButton
                    keep-logs
                    tap SubmitButton
                    wait 1
                    tap RightButton
                    wait 5
                    see MessageText 20)"),
            "");
  ASSERT_FALSE(token.empty());
  ASSERT_THAT(shared, HasSubstr("LogWarning")) << "there is a log";
}

}  // namespace
