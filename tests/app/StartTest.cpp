/*
 * Plays the start of the application from the first question to a parent up to the page with the
 * lessons. Scripts do what a user would, and the backend is made to refuse, to answer differently
 * or to list what it was asked. Several scripts within a test share the device's data, so a later
 * one starts with what an earlier one has agreed to or downloaded. Where a script can't see
 * enough, a routine is added as a command of its own: for links, reminders and the music switch.
 */
#include "Device.h"
#include "app/notifications/LKNotificationManager.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKGameUnlocker.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/native/Desktop.h"
#include "engine/native/Notifications.h"
#include "engine/run/ScriptCommands.h"
#include "engine/ui/ObjectSearch.h"
#include "engine/ui/Text.h"
#include "framework/proxies/ZMGameSettingsProxyManager.h"
#include "parents/about/LearningReminders.h"
#include "sound/SoundPlayer.h"
#include "support/TestScenes.h"

#include <gmock/gmock.h>

namespace {

using testing::EndsWith;

// A parent is asked and agrees. It fails if the question doesn't come, so it also shows that an
// earlier yes wasn't kept.
constexpr auto kAgrees = "see FirstStepPanel/Popup\ntap AgreeButton\nsee MyCenterBtn 30";
// The second of waiting gives the question time to appear before its absence is checked.
constexpr auto kIsNotAsked = "wait 1\ngone AgreeButton\nsee MyCenterBtn 30";

using Start = Device;

TEST_F(Start, NothingIsSentBeforeAParentAgrees) {
  // It takes two refusals to end the application. The long wait and the pause before them give any
  // request that comes too early the time to show up.
  EXPECT_EQ(Play("see FirstStepPanel/Popup\nwait 30\npause 5\ntap CancelButton\nwait 1\ntap CancelButton\nended"), "");
  const auto requests = backend.Requests();
  // Only the question which rules apply here may be sent. An ASSERT, since the next line reads the
  // first request.
  ASSERT_EQ(requests.size(), 1u);
  EXPECT_EQ(requests[0].target, "/gms/privacy/?bundle-identifier=com.zumoko.inkleaf&platform=google");
  EXPECT_EQ(Play(kAgrees), "");  // the no isn't remembered
}

TEST_F(Start, ASecondOneAsksNothingAndDownloadsNothing) {
  ASSERT_EQ(Play(kAgrees), "");
  // Counted between the two starts, so that a single further download would show.
  const std::size_t downloads = backend.Requests("/content/bundles/*").size();
  EXPECT_EQ(Play(kIsNotAsked), "");
  EXPECT_EQ(backend.Requests("/content/bundles/*").size(), downloads);
}

TEST_F(Start, WithoutABackendTheDayOfTheLastTimeCanBePlayed) {
  // Plays online up to a task first, which leaves on the device what the start without a backend
  // needs.
  ASSERT_EQ(Play("agreed\nsee MyCenterBtn 30\ngone LeftDoor 10\ntap Lesson1/你好\nsee Task1"), "");
  // Every request is refused from here on. The script therefore finds the message again after
  // RightButton, and only LeftButton leads on to the lessons.
  backend.AddFault(R"({"path": "/*", "refuse": true})");
  EXPECT_EQ(Play(R"(expect "broke off"
                    see MessageText 30
                    gone Starter 10
                    tap RightButton
                    wait 1
                    tap LeftButton
                    see MyCenterBtn 30
                    gone LeftDoor 10
                    tap Lesson1/你好
                    see Task1
                    until HotAirBalloon "tap Task1" "tap RightButton"
                    solve well NextButton)"),
            "");
}

TEST_F(Start, WhoIsSignedInStartsInTheirOwnSemesterAndReachesTheTasksWithoutProgressToo) {
  ASSERT_EQ(Play(kAgrees), "");
  // Signing in while the logo shows must be early enough to decide the semester that opens.
  EXPECT_EQ(Play("see FaderEnglish/Sprout\nsign-in 5\nsee InfoPanelL5W0 30\ngone LKRequestRetryNotice"), "");
  // Progress can't be loaded now, but the course can. The child gets a message, which is closed
  // with BtnOK or Escape, and reaches the task all the same.
  backend.AddFault(R"({"path": "/s/*", "refuse": true})");
  EXPECT_EQ(Play(R"(expect "broke off"
                    expect ZMWeChatAPIRequest
                    see FaderEnglish/Sprout
                    sign-in 3
                    see MyCenterBtn 30
                    gone LeftDoor 10
                    tap Lesson1/你好
                    see BtnOK
                    key Escape
                    see Task1
                    key Escape
                    see MyCenterBtn)"),
            "");
}

TEST_F(Start, WhoIsAskedDependsOnRegionVersionAndConnection) {
  // In this region nobody is asked. The loop below shows the other side: when the answer is
  // missing, empty or an error, the parent is asked to be on the safe side.
  backend.ChangeSample("privacy", R"({"region": "Global"})");
  EXPECT_EQ(Play(kIsNotAsked), "");

  for (const auto& [answer, expectation] :
       {std::pair<const char*, std::string>{R"("refuse": true)", "expect /gms/privacy/\n"},
        {R"("answer": {"body": "{}"})", ""},
        {R"("answer": {"body": "{\"code\": 5}"})", ""}}) {
    // The fault works once, so it hits this start and is used up before the next. Only the refusal
    // needs a line in the script to expect its message.
    backend.AddFault(std::string(R"({"path": "/gms/privacy/", "times": 1, )") + answer + "}");
    EXPECT_EQ(Play(expectation + "see FirstStepPanel/Popup"), "") << answer;
  }

  backend.ChangeSample("privacy", R"({"region": "China", "version": 3})");
  // The tap comes after 0.2 s and must neither close the question nor be remembered. The next
  // script proves it, for it is asked again.
  EXPECT_EQ(Play("wait 0.2\ntap AgreeButton\nsee FirstStepPanel/Popup"), "");  // too early to count
  ASSERT_EQ(Play(kAgrees), "");
  EXPECT_EQ(Play(kIsNotAsked), "");
  // A higher version than the one agreed to asks again, with a panel of its own. A no there leads
  // to the second question, where a yes still counts.
  backend.ChangeSample("privacy", R"({"version": 4})");
  EXPECT_EQ(Play("see UpdatePrivacyStepPanel/Popup\ntap CancelButton\nsee SecondStepPanel/Popup\n"
                 "tap AgreeButton\nsee MyCenterBtn 30"),
            "");
  EXPECT_EQ(Play(kIsNotAsked), "");
}

engine::Routine FollowLinks(engine::ScriptLine) {
  for (const char* language : {"Words/ClickableText", "Words/Gloss"}) {
    auto& text = engine::ObjectSearch::NeedSeen(language).Need<engine::Text>();
    // Calls the link's handler directly, so the place of the link in the text doesn't matter.
    for (const auto& link : text.Layout().Links()) text.onLink(link.id);
  }
  const auto& asked = engine::Desktop::Asked();
  EXPECT_EQ(asked.size(), 4u);
  // Both texts have two links, opened in the order of the loop: 0 and 1 belong to the first
  // language, 2 and 3 to the second. In each pair the terms come first.
  for (const std::size_t language : {0, 2}) {
    EXPECT_THAT(asked.at(language).back(), EndsWith("/pages/terms.html"));
    EXPECT_THAT(asked.at(language + 1).back(), EndsWith("/pages/privacy.html"));
  }
  co_return;
}

TEST_F(Start, TheAgreementLeadsToWhatItIsAbout) {
  engine::ScriptCommands::Add({"follow-links", "", "", FollowLinks});
  EXPECT_EQ(Play("see FirstStepPanel/Popup\nfollow-links"), "");
}

// Goes through three weeks of one child by setting the clock, and counts the reminders at each
// point. The order matters, since every step builds on the lessons finished and the date set
// before.
engine::Routine Listen(engine::ScriptLine) {
  using namespace ZM::Base;
  using namespace LK::Core;
  std::tm tuesday{.tm_hour = 11, .tm_mday = 2, .tm_mon = 5, .tm_year = 126, .tm_isdst = -1};
  engine::WallClock::Set(std::chrono::system_clock::from_time_t(std::mktime(&tuesday)));
  // Reminders are made when the application pauses and withdrawn when it comes back, so a count
  // has to be taken in between.
  const auto reminders = [] {
    engine::World::Get().RaisePause(true);
    const std::size_t count = engine::Notifications::Scheduled().size();
    engine::World::Get().RaisePause(false);
    EXPECT_TRUE(engine::Notifications::Scheduled().empty());
    return count;
  };
  // On Tuesday at 11 both reminders of the day are still ahead. Six days up to Sunday with two
  // each make 12, and the next Monday adds 2.
  EXPECT_EQ(reminders(), 14u);
  Inkleaf::LKNotificationManager::NoteFinishedLesson();
  EXPECT_EQ(reminders(), 12u) << "none today";

  // Hands in the last task before the report, which finishes the day. The result is a wait of two
  // seconds that the caller must co_await, or the count would be taken too early.
  const auto finish = [](const std::string& day) {
    const auto& tasks = LKDataManager::Instance().FindCourse(day)->courseTaskList;
    const std::string& last = tasks.at(tasks.size() - 2).id;
    LKProgressDataManager::UploadCourseExerciseData(
        {.exerciseId = last + "E01", .taskId = last, .courseId = day, .isLast = true, .totalTime = 1});
    LKGameUnlocker::UpdateKidProgressData({});
    return engine::Seconds(2);
  };
  co_await finish("L03W00C4");
  EXPECT_EQ(reminders(), 12u) << "the week isn't finished";
  co_await finish("L03W00C5");
  EXPECT_EQ(reminders(), 2u) << "only next Monday";
  co_await finish("L03W01C1");
  EXPECT_EQ(reminders(), 2u) << "it has begun the next one already";
  // Six days after Tuesday it is Monday again, at 11: seven days with two reminders each and two
  // for the Monday after make 16.
  engine::WallClock::Set(engine::WallClock::Now() + std::chrono::days(6));
  EXPECT_EQ(reminders(), 16u) << "a new week";
  co_await finish("L03W03C5");
  engine::WallClock::Set(engine::WallClock::Now() + std::chrono::days(7));
  EXPECT_EQ(reminders(), 2u) << "there is nothing more to learn";
  // Takes back the 6 and the 7 days, so it is the first Tuesday again. The zero that follows comes
  // from the switch.
  engine::WallClock::Set(engine::WallClock::Now() - std::chrono::days(13));
  Inkleaf::LearningReminders::Switch(false);
  EXPECT_EQ(reminders(), 0u);

  engine::Owner listener;
  std::vector<bool> muted;
  Inkleaf::SoundPlayer::onMusicMute().Add(&listener, [&](bool mute) { muted.push_back(mute); });
  // The setting says whether music is on and the event whether it is muted, so false must arrive
  // as true.
  for (const bool on : {false, true})
    ZMGameSettingsProxyManager::Instance().OnSettingChanged(ZMGameSettingsProxySetting::Music, on);
  EXPECT_THAT(muted, testing::ElementsAre(true, false));
  co_return;
}

TEST_F(Start, RemindersFollowThePauseAndTheMusicItsSwitch) {
  engine::ScriptCommands::Add({"listen", "", "", Listen});
  EXPECT_EQ(Play("scene Main\nsee MyCenterBtn 30\nsign-in\nwait 1\nlisten"), "");
}

struct Intro : Device {
  Intro() {
    // Turns the intro film on in a changed copy of the shipped settings. If the text weren't
    // found, replace would throw, so the tests can't run unnoticed with the film still off.
    std::string data = *engine::Resources::Text("ZMBaseRuntimeData.json");
    const std::string off = R"("showIntroVideo": false)";
    assets.AddAsset("ZMBaseRuntimeData.json", data.replace(data.find(off), off.size(), R"("showIntroVideo": true)"));
  }
  TestScenes assets{};
};

TEST_F(Intro, AFilmCanBeSkippedAndGivesWayToTheLogoWhenItBreaksOff) {
  // There is no film file yet. The failure to open it is expected, and the logo must follow within
  // a second.
  EXPECT_EQ(Play("expect \"be opened\"\nagreed\nsee FaderEnglish/Sprout 1\nsee MyCenterBtn 30"), "");

  // The film lies beside the test program, which Linux names in /proc/self/exe, so the working
  // directory doesn't matter.
  const auto films = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "films-for-tests";
  assets.AddAsset("films/intro-en.mp4", *engine::Files::ReadText(films / "count.mp4"));  // 8 s
  // The tap comes at 3 of 8 seconds. Half a second later the film is still seen, so it doesn't
  // vanish at a stroke, and the logo is skipped with it.
  EXPECT_EQ(Play("wait 3\ntap Film\nwait 0.5\nsee Film 0\ngone Film 1\ngone FaderEnglish/Sprout\nsee MyCenterBtn 3"),
            "");
  // A pause breaks the film off. This isn't a wish to skip, so the logo is shown as usual.
  EXPECT_EQ(Play("wait 3\nsee Film 0\npause\ngone Film 0.1\nsee FaderEnglish/Sprout 1\nsee MyCenterBtn 30"), "");
}

TEST_F(Start, ALinkFromOutsideSkipsTheIntro) {
  // The link comes while the question is open and must not replace it. After the yes the page has
  // 3 seconds instead of 30, too few for the intro.
  EXPECT_EQ(Play("see FirstStepPanel/Popup\nlink inkleaf://Nowhere\ntap AgreeButton\nsee MyCenterBtn 3"), "");
}

}  // namespace
