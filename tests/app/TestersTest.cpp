#include "Device.h"
#include "app/testers/QALessonTestReport.h"
#include "app/testers/QALogListWindow.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "framework/testmode/ZMBaseTestModeControls.h"
#include "qa/LKQAPanel.h"
#include "qa/QASupportManager.h"
#include "qa/SpeechTestPanel.h"
#include "qa/console/FPSReadOut.h"
#include "qa/console/ZMZumoDebugConsole.h"

#include <gmock/gmock.h>

namespace {

using namespace engine;
using testing::ContainsRegex;
using testing::HasSubstr;

struct Testers : Device {
  /// The reports of runs through the course, one after the other.
  static std::string Reports() {
    std::string all;
    std::error_code none;
    for (const auto& file : std::filesystem::directory_iterator(Inkleaf::QALessonTestReport::LogFolderPath(), none)) {
      all += Files::ReadText(file.path()).value_or("");
    }
    return all;
  }
};

std::vector<std::string> seen;

template <class... Tools>
void Look() {
  seen.clear();
  ((World::Get().Find<Tools>(Include::Inactive) ? void(seen.emplace_back(ShortName(TypeName<Tools>()))) : void()), ...);
}

/// Hidden ones too.
Routine LookForTools(ScriptLine) {
  Look<ZM::Base::ZMBaseTestModeControls, ZMCommon::ZMZumoDebugConsole, ZMCommon::FPSReadOut, Inkleaf::QASupportManager,
       Inkleaf::SpeechTestPanel>();
  co_return;
}

constexpr auto kToTheLanterns = "see MyCenterBtn 30\ngone LeftDoor 10\nwait 1\n";

std::string Start(std::string_view before, std::string_view then) {
  return std::string(before) + "\n" + kToTheLanterns + std::string(then);
}

TEST_F(Testers, WithoutTestModeNothingOfItExistsAndNothingSwitchesItOn) {
  // What others may try: a link, a page's message, the backend's record, wild hands.
  backend.ChangeSample("configuration/gameData", R"({"forceTestModeOn": true, "testMode": true})");
  ScriptCommands::Add({"look-for-tools", "", "notes which of the testers' tools exist", LookForTools});
  EXPECT_EQ(Play(Start("agreed",
                       "link inkleaf://TestMode/Enable\nlink inkleaf://TestMode\nmonkey 60 3\n"
                       "look-for-tools")),
            "");
  EXPECT_THAT(seen, testing::IsEmpty());
  // The same look finds them where they are, and nothing after they were switched off.
  EXPECT_EQ(Play(Start("test-mode", "look-for-tools")), "");
  EXPECT_EQ(seen.size(), 4u);
  EXPECT_EQ(Play(Start("",
                       "tap LKQAPanel/Show\nwait 1\ntap Keys/Speech\nwait 1\ntap Actions/关闭\nwait 1\ntap ModeToggle\n"
                       "wait 1\nlook-for-tools")),
            "");
  EXPECT_THAT(seen, testing::ElementsAre("ZMBaseTestModeControls")) << "which only this start still has";
  EXPECT_EQ(Play(Start("", "look-for-tools")), "");
  EXPECT_THAT(seen, testing::IsEmpty());
}

TEST_F(Testers, TheServersThatATesterChoosesAnswerFromTheNextStartOn) {
  EXPECT_EQ(Play(Start("test-mode\nagreed",
                       "tap TierSelector/Selected\nwait 2\ntap TierSelector/Staging\nwait 2\n"
                       "tap RightButton\nended")),
            "");
  EXPECT_TRUE(backend.Requests("/staging/*").empty());
  EXPECT_EQ(Play(Start("test-mode", R"(text TierSelector/Selected/Label "Tier:\nStaging")")), "");
  EXPECT_FALSE(backend.Requests("/staging/*").empty());
}

TEST_F(Testers, ARunThroughTheCourseNamesTheLessonThatIsBroken) {
  EXPECT_EQ(Play(Start("test-mode\nagreed\ndialogs", R"(
      expect "未找到"
      expect "can't be played"
      expect "Test report for course"
      stand-in L03W00C1T01 samples/Two
      stand-in L03W00C1T02 samples/Unknown
      stand-in L03W00C1T03 samples/Three
      tap LessonIdField
      type L03W00C1
      tap LessonTestButton
      wait 4
      tap RightButton
      wait 3
      tap Allow             # after a while, and is asked nothing else behind the question
      wait 300
      text LessonTestButton/Label "Test Lesson")")),
            "");
  const std::string reports = Reports();
  EXPECT_THAT(reports, HasSubstr("Test report for course: L03W00C1"));
  EXPECT_THAT(reports, ContainsRegex("Task L03W00C1T02:\n\t\tError: .*Unknown"));
  EXPECT_THAT(reports, HasSubstr("Forwarding activity PracticeActivity (Three)")) << "and it goes on behind that";
}

TEST(TestersReports, StayInTheirFolderWhateverIdIsTyped) {
  World world;
  log::SetEcho(false);
  Inkleaf::QALessonTestReport report;
  report.StartTestReport("../../evil_" + std::string(300, 'x'));
  report.StopTestReport();
  log::SetEcho(true);
  const std::filesystem::directory_iterator files(Inkleaf::QALessonTestReport::LogFolderPath());
  EXPECT_TRUE(std::any_of(begin(files), end(files), [](const auto& file) {
    const auto data = Inkleaf::QALogData::TryCreate(file.path());
    return data && data->lessonID.starts_with("evilxxx");
  }));
}

TEST(TestersReports, AreFoundByTheirNamesAndReadInPagesOfTenLines) {
  World world;
  log::SetEcho(false);
  const auto report = Inkleaf::QALogData::TryCreate("L03W00C1_2025-05-01_09-30-00.txt");
  ASSERT_TRUE(report);
  EXPECT_EQ(report->lessonID, "L03W00C1");
  for (const char* name :
       {"notes.txt", "L03W00C1_2025-05-01.txt", "L03_W00_2025-05-01_09-30-00.txt", "L03_today_now.txt"}) {
    EXPECT_FALSE(Inkleaf::QALogData::TryCreate(name)) << name;
  }
  log::SetEcho(true);
  std::string text;
  for (int i = 1; i < 25; ++i) text += "line\n";
  const auto pages = Inkleaf::QALogListWindow::Pages(text + "line");
  ASSERT_EQ(pages.size(), 3u);
  EXPECT_EQ(std::ranges::count(pages[2], '\n'), 5);
}

}  // namespace
