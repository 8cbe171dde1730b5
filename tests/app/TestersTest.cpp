#include "Device.h"
#include "app/testers/QALessonTestReport.h"
#include "app/testers/QALogListWindow.h"
#include "engine/scene/World.h"
#include "engine/ui/ObjectSearch.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "qa/LKQAPanel.h"
#include "qa/QASupportManager.h"
#include "qa/SpeechTestPanel.h"
#include "qa/console/FPSReadOut.h"
#include "qa/console/ZMZumoDebugConsole.h"
#include "framework/testmode/ZMBaseTestModeControls.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>

#include <fstream>

namespace {

using namespace engine;
using testing::HasSubstr;
using testing::Not;

struct Testers : Device {
  /// The reports of runs through the course, one after the other.
  static std::string Reports() {
    std::string all;
    std::error_code none;
    for (const auto& file :
         std::filesystem::directory_iterator(Inkleaf::QALessonTestReport::LogFolderPath(), none)) {
      all += Files::ReadText(file.path()).value_or("");
    }
    return all;
  }
};

constexpr auto kToTheLanterns = "see MyCenterBtn 30\ngone LeftDoor 10\nwait 1\n";

std::string Start(std::string_view before, std::string_view then) {
  return std::string(before) + "\n" + kToTheLanterns + std::string(then);
}

TEST_F(Testers, WithoutTestModeNothingOfItExistsAndNothingSwitchesItOn) {
  // What others may try: a link, a page's message, the backend's record, wild hands.
  backend.ChangeSample("configuration/gameData", R"({"forceTestModeOn": true, "testMode": true})");
  struct Watch : Owner {
    std::vector<std::string> seen;
    template <class T>
    void Look() {
      if (World::Get().Find<T>(Include::Inactive)) seen.emplace_back(ShortName(TypeName<T>()));
    }
  };
  static std::vector<std::string> seen;
  ScriptCommands::Add({"look-for-tools", "", "notes which of the testers' tools exist", [](ScriptLine) -> Routine {
                         Watch watch;
                         watch.Look<ZM::Base::ZMBaseTestModeControls>();
                         watch.Look<ZMCommon::ZMZumoDebugConsole>();
                         watch.Look<ZMCommon::FPSReadOut>();
                         watch.Look<Inkleaf::QASupportManager>();
                         watch.Look<Inkleaf::SpeechTestPanel>();
                         seen = watch.seen;
                         co_return;
                       }});
  EXPECT_EQ(Play(Start("agreed", "link inkleaf://TestMode/Enable\nlink inkleaf://TestMode\nmonkey 60 3\n"
                                 "look-for-tools")),
            "");
  EXPECT_THAT(seen, testing::IsEmpty());
  // The same look finds them where they are, and nothing after they were switched off.
  EXPECT_EQ(Play(Start("test-mode", "look-for-tools")), "");
  EXPECT_EQ(seen.size(), 4u);
  EXPECT_EQ(Play(Start("", "tap LKQAPanel/Show\nwait 1\ntap 语音测试\nwait 1\ntap 关闭\nwait 1\ntap ModeToggle\n"
                           "wait 1\nlook-for-tools")),
            "");
  EXPECT_THAT(seen, testing::ElementsAre("ZMBaseTestModeControls")) << "which only this start still has";
  EXPECT_EQ(Play(Start("", "look-for-tools")), "");
  EXPECT_THAT(seen, testing::IsEmpty());
}

TEST_F(Testers, ARunThroughTheCourseNamesTheLessonThatIsBroken) {
  EXPECT_EQ(Play(Start("test-mode\nagreed", R"(
      expect "NoSuchModule"
      expect "can't be played"
      expect "Test report for course"
      stand-in L03W00C1T01 samples/Two
      stand-in L03W00C1T02 samples/NoSuchModule
      stand-in L03W00C1T03 samples/Three
      tap LessonIdField
      type L03W00C1
      tap LessonTestButton
      wait 4
      tap RightButton
      see "Test Lesson" 200)")),
            "");
  const std::string reports = Reports();
  EXPECT_THAT(reports, HasSubstr("Test report for course: L03W00C1"));
  EXPECT_THAT(reports, HasSubstr("NoSuchModule"));
  EXPECT_THAT(reports, HasSubstr("Forwarding activity"));
}

}  // namespace
