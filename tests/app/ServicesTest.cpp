/*
 * Tests single services of the application against a running world and a backend, without starting
 * the whole application. The Services fixture points the application at the backend and gives it a
 * screen. Its tests call a service directly, let the world's time run on and read what the service
 * holds or shows. Callbacks are tied to an owner in the fixture and mostly collect what they get
 * in a vector, so that the number and order of calls are checked too. The permissions at the end
 * are tested with a script instead, because they need several dialogs in turn.
 */
#include "Device.h"
#include "account/family/ZMAccountManager.h"
#include "app/notifications/LKNotificationManager.h"
#include "app/popups/LKAgeSelectPopup.h"
#include "app/popups/LKLoadingOverlay.h"
#include "app/popups/LKUpdatePopup.h"
#include "app/start/LKHotUpdateController.h"
#include "app/start/LKUpdaterController.h"
#include "app/tasks/LKPermissionHelper.h"
#include "content/settings/LKRemoteConfigManager.h"
#include "content/settings/QualityHelper.h"
#include "engine/assets/Template.h"
#include "engine/native/Notifications.h"
#include "engine/run/Application.h"
#include "engine/run/Screen.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "engine/ui/ObjectSearch.h"
#include "engine/ui/Rectangle.h"
#include "engine/web/WebClient.h"
#include "lesson/runner/intro/RainbowLoading.h"
#include "ui-services/general/LKGeneralPopup.h"
#include "ui-services/updater/ZMUpdater.h"

#include <fmt/chrono.h>
#include <gmock/gmock.h>

namespace Inkleaf {
namespace {

using testing::ElementsAre;

// Members are built before the constructor's body runs, so a world exists already when the screen
// and the backend are set.
struct Services : Device {
  Services() {
    engine::Screen::Set({1280, 720});
    engine::Application::SetBackend(backend.Address());
  }
  // Presses the first object of that name as a user would. The object must exist and carry a
  // Control.
  static void Use(const char* name) { engine::ObjectSearch::All(name).at(0)->Need<engine::Control>().Submit(); }

  engine::World world;
  // Owns the callbacks of the tests. Declared after the world, it is destroyed before it.
  engine::Owner asker;
};

// Days count from 0 for Monday. In the first case it is Tuesday 2 June, 11:30, and days 2 to 6 are
// done. Day 1 is open and both its hours are still ahead, so "02 12" and "02 20" are expected,
// followed by the two reminders of the next Monday. These come even if the whole week is done, as
// the last case shows.
TEST_F(Services, RemindersAreForDaysWhoseLessonIsNotDone) {
  struct Case {
    int date, hour;  // of June 2026, whose first is a Monday
    std::string done;
    std::vector<std::string> expected;
  };
  const Case cases[] = {
      {2, 11, "23456", {"02 12", "02 20", "08 12", "08 20"}},
      {2, 19, "23456", {"02 20", "08 12", "08 20"}},
      {5, 20, "5", {"07 12", "07 20", "08 12", "08 20"}},
      {7, 12, "", {"07 20", "08 12", "08 20"}},
      {1, 8, "0123456", {"08 12", "08 20"}},
  };
  for (const Case& one : cases) {
    // Months count from 0 and years from 1900, so 5 and 126 are June 2026. The half hour puts each
    // time clearly after its full hour: at 19:30 the reminder of 12 is past and that of 20 is not.
    // With -1, mktime finds out itself whether summer time applies.
    std::tm now{.tm_min = 30, .tm_hour = one.hour, .tm_mday = one.date, .tm_mon = 5, .tm_year = 126, .tm_isdst = -1};
    engine::WallClock::Set(std::chrono::system_clock::from_time_t(std::mktime(&now)));
    LKNotificationManager::CancelAllNotifications();
    // Registers twice, as two pauses in a row would. The second time must replace the reminders of
    // the first, or each would be listed double.
    for (int pause = 0; pause < 2; ++pause) {
      LKNotificationManager::RegisterLearningNotification(
          [&](int day) { return one.done.find(std::to_string(day)) != std::string::npos; });
    }
    std::vector<std::string> times;
    for (const auto& reminder : engine::Notifications::Scheduled()) {
      times.push_back(fmt::format("{:%d %H}", fmt::localtime(std::chrono::system_clock::to_time_t(reminder.when))));
      // The time has been added already, so the badges must count 1, 2, 3 in the order of the
      // list.
      EXPECT_EQ(reminder.badge, std::ssize(times));
      // The 7th is the Sunday of this week, and its reminders alone have the other title.
      EXPECT_EQ(reminder.title == "The week is nearly over", times.back().starts_with("07"));
    }
    EXPECT_EQ(times, one.expected);
  }
}

// Before the answer comes, adaptive streaming is on by default. Afterwards "no" has turned it off,
// "TRUE" counts as yes in spite of its capitals, and test group 2 has become Group_S1.
TEST_F(Services, RemoteSwitchesHaveDefaultsUntilTheyCome) {
  backend.ChangeSample("remoteSettings",
                       R"({"AdaptiveStreamEnabled": "no", "StreamQualitySelectorEnabled": "TRUE", "TestGroup": 2})");
  LKRemoteConfigManager& config = LKRemoteConfigManager::Instance();
  int completed = 0;
  config.OnFetchRemoteConfigComplete.Add(&asker, [&] { ++completed; });
  EXPECT_TRUE(config.IsAdaptiveStreamEnabled());
  world.Run(11);
  EXPECT_EQ(completed, 1);
  EXPECT_FALSE(config.IsAdaptiveStreamEnabled());
  EXPECT_TRUE(config.IsQualitySelectorEnabled());
  EXPECT_EQ(config.GetCurrentDeviceTestGroupType(), LKDeviceTestGroupType::Group_S1);
  // A forced HLS format wins over the "no" that the backend has sent.
  config.forcedVideoFormat = LKRemoteConfigManager::VideoFormat::HLS;
  EXPECT_TRUE(config.IsAdaptiveStreamEnabled());
}

// The answer takes 12 seconds. After 11 the fetch counts as completed though nothing has come.
// After 14 the "no" has arrived, but the default must still hold, so that a switch doesn't change
// under a running application.
TEST_F(Services, RemoteSwitchesThatComeAfterTenSecondsAreIgnored) {
  backend.ChangeSample("remoteSettings", R"({"AdaptiveStreamEnabled": "no"})");
  engine::WebClient::Get().TestFaults().push_back({.address = "remote-settings", .delay = 12});
  const LKRemoteConfigManager& config = LKRemoteConfigManager::Instance();
  world.Run(11);
  EXPECT_TRUE(config.IsFetchingRemoteConfigCompleted());
  world.Run(3);
  EXPECT_TRUE(config.IsAdaptiveStreamEnabled());
}

// The overlay closes when its last holder lets go. ClosePopup gives back only the hold of
// ShowPopup, so "other" keeps it open. The second pair of calls shows that no hold is left over
// from the first.
TEST_F(Services, TheLoadingOverlayStaysWhileSomebodyHoldsIt) {
  LKLoadingOverlay::ShowPopup();
  LKLoadingOverlay::AddAccessPoint("other");
  LKLoadingOverlay::ClosePopup();
  EXPECT_TRUE(LKLoadingOverlay::IsShowing());
  LKLoadingOverlay::RemoveAccessPoint("other");
  LKLoadingOverlay::ShowPopup();
  LKLoadingOverlay::ClosePopup();
  EXPECT_FALSE(LKLoadingOverlay::IsShowing());
}

TEST_F(Services, TheLoadingScreenTellsSpeedAndTimeTwiceASecond) {
  auto& screen = engine::Make<LKHotUpdateController>("HotUpdateControllerHorizontal");
  screen.Initialize();
  screen.DisplayDownloadRequest(4, {});
  // Two seconds pass before the first progress. A quarter of 4 MB is then 1 MB in 2 s, which makes
  // 512 KB/s, and the other 3 MB need 6 s more.
  world.Frame(2);
  screen.ShowProgress(0.25f, false);
  // No time has passed since the last call, so the texts must stay at 25%.
  screen.ShowProgress(0.5f, false);
  EXPECT_EQ(screen.progressText->text, "25%");
  EXPECT_EQ(screen.downloadText->text, "下载基础资源 网速：512.0KB/s\n剩余时间：6秒");
  const engine::Box lines = engine::Rectangle::Of(*screen.downloadText).WorldBox();
  EXPECT_GT(lines.min.y, 0) << "all of it on the screen";
  // The text may wrap at the width of its box but must not need more height than the box has.
  EXPECT_LE(screen.downloadText->WantedHeight(lines.Size().x), lines.Size().y);
  // With true the text changes at once, although no half second has passed. 99.9 is rounded to
  // 100%.
  screen.ShowProgress(0.999f, true);
  EXPECT_EQ(screen.progressText->text, "100%");
  EXPECT_FALSE(screen.progressBarEndPart->IsActive());
}

TEST_F(Services, APopupKeepsItsFirstCallbackAndMayComeAgainFromIt) {
  constexpr auto kKind = LKPopupType::LKRequestRetryPopup;
  std::vector<bool> answers;
  // The callback shows the same popup again while it is still handling the answer. That new popup
  // must survive the closing of the old one.
  LKGeneralPopup::ShowPopup(kKind, Bind(&asker, [&](bool ok) {
                              answers.push_back(ok);
                              LKGeneralPopup::ShowPopup(kKind);
                            }));
  // The popup is up already, so this callback must be dropped and the first one kept. If it were
  // called, FAIL would end the test as failed.
  LKGeneralPopup::ShowPopup(kKind, Bind(&asker, [&](bool) { FAIL(); }));
  Use("BtnOK");
  EXPECT_THAT(answers, ElementsAre(true));
  // Closing another kind must not touch the one that is showing, which is the popup opened from
  // the callback.
  LKGeneralPopup::ClosePopup(LKPopupType::LKUpdatePopup);
  EXPECT_TRUE(LKGeneralPopup::IsPopupShowing());
  LKGeneralPopup::ClosePopup(kKind);
  EXPECT_FALSE(LKGeneralPopup::IsPopupShowing());
}

TEST_F(Services, ARequiredUpdateHasOneButtonAndEndsTheApplication) {
  ZMUpdater& updater = ZMUpdater::Instance();
  LKUpdaterController controller;
  controller.Initialize();
  // The message is split at each "/n", and the empty piece between two of them is left out. The
  // "\n" is a JSON escape for a real line break and stays inside its line, so there are three
  // lines and not four.
  updater.OnDataReceived(R"({ "gameCustomisable": { "message": "一/n二/n/n三\n四", "buttonCancel": "以后",
                              "isRequired": true, "appStoreUrl": "https://store.example" } })");

  std::vector<bool> answers;
  LKUpdatePopup::OnPopupButtonTap().Add(&asker, [&](bool ok) { answers.push_back(ok); });
  const LKUpdatePopup& popup = *world.Find<LKUpdatePopup>();
  std::vector<std::string> lines;
  for (const auto& line : popup.lines) {
    // Lines that aren't running are left out, as the message didn't need them.
    if (line->IsRunning()) lines.push_back(line->text);
  }
  EXPECT_THAT(lines, ElementsAre("一", "二", "三\n四"));
  // The cancel button has a text in the data, but a required update hides it.
  EXPECT_FALSE(popup.btnCancel->IsActive());
  // Closing the popup counts as a no, and a no to a required update requests the end.
  LKGeneralPopup::ClosePopup();
  EXPECT_THAT(answers, ElementsAre(false));
  EXPECT_TRUE(world.QuitRequested());
}

TEST_F(Services, AgesAreRememberedForEachKid) {
  using namespace LKGlobalHelper;
  LKAgeSelectPopup::ShowPopup("test");
  Use("BtnOK");
  EXPECT_FALSE(GetAgeSelectPopupShowed());  // nothing is chosen yet
  Use("L5");
  Use("BtnOK");
  EXPECT_TRUE(GetAgeSelectPopupShowed());
  EXPECT_EQ(TargetAgeLevel(), AgeLevel::L5);

  auto& account = ZM::Account::ZMAccountManager::Instance();
  account.LogIn({.id = "family", .kidProfileDatas = {{.id = 1}, {.id = 2}}}, "token");
  // Both updates are made before the kid is changed, so they count for kid 1. Kid 2 must still
  // have None, and kid 1 must get its own level back.
  UpdateLatestLearntAgeLevel("L07W01");
  UpdateLatestLearntAgeLevel("X01W01");
  account.SetActiveKid(2);
  EXPECT_EQ(LatestLearntAgeLevelWhenUserQuit(), AgeLevel::None);
  account.SetActiveKid(1);
  EXPECT_EQ(LatestLearntAgeLevelWhenUserQuit(), AgeLevel::L6);
}

// The step reports its end after 1 s, but the rainbow stays until about 3 s. It is still there at
// 2.9 and gone at 3.1, so the next step has two seconds to set itself up unseen.
TEST_F(Services, TheNextStepBeginsBehindTheRainbow) {
  auto& step = engine::Make<RainbowLoading>("activities/RainbowLoading");
  std::vector<double> finished;
  step.InitializeActivity();
  step.StartActivity(Bind(&asker, [&](auto&) { finished.push_back(engine::Time::Now()); }));
  world.Run(2.9);
  EXPECT_THAT(finished, ElementsAre(testing::DoubleNear(1, 0.05)));
  EXPECT_TRUE(step.rainbowTransform->IsActive());
  world.Run(0.2);
  EXPECT_FALSE(step.rainbowTransform->IsActive());
}

TEST_F(Services, QualityFollowsTheHardware) {
  using enum QualityLevels;
  // The second and third cases differ only in their last number, so the limit between low and high
  // lies between 800 and 820. The first shows that a large last number doesn't make up for a small
  // first one.
  const std::pair<QualityHelper::Hardware, QualityLevels> cases[] = {{{25, 8, 3000}, AndroidLow},
                                                                     {{35, 8, 800}, AndroidLow},
                                                                     {{35, 8, 820}, AndroidHigh},
                                                                     {{35, 4, 600}, AndroidLowest}};
  for (const auto& [hardware, level] : cases) EXPECT_EQ(QualityHelper::PickQualityForAndroid(hardware), level);
}

engine::Routine AskForPermission(engine::ScriptLine) {
  // The wait keeps the command running for a second after the request, so the script's next line
  // meets the dialog.
  LKPermissionHelper::RequestNeededPermission();
  co_await engine::Seconds(1);
}

using Permissions = Device;

// Answers are laid ready before the request whose dialogs use them. Choosing an entry turns it
// over: after "microphone: not allowed" and "files: allowed" were chosen, the next request
// explains the storage and no longer the microphone. Once the storage is allowed too, the last
// request shows nothing.
TEST_F(Permissions, AreExplainedAndAskedForOneATap) {
  engine::ScriptCommands::Add({"ask", "", "", AskForPermission});
  EXPECT_EQ(Play(R"(agreed
                    see MyCenterBtn 30
                    answer "Don't allow"
                    ask
                    text MessageText "麦克风权限将用于跟读语音功能"
                    tap RightButton
                    gone MessageText 1   # nobody says why a second time
                    wait 1
                    answer "use the microphone: not allowed"
                    answer "save pictures and files: allowed"
                    answer Done
                    ask
                    tap RightButton
                    wait 2
                    answer "save pictures and files: not allowed"
                    answer Done
                    ask
                    text MessageText "存储权限将用于跟读语音功能"
                    tap RightButton
                    wait 2
                    ask
                    gone MessageText)"),
            "");
}

}  // namespace
}  // namespace Inkleaf
