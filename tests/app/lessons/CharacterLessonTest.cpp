#include "activities/characters/steps/TileActivity.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "devtools/rehearsal/Rehearsal.h"
#include "engine/files/Preferences.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "support/BackendProcess.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using testing::HasSubstr;

namespace Inkleaf {
namespace {

struct Lesson {
  std::string module, steps;
  friend void PrintTo(const Lesson& lesson, std::ostream* out) { *out << lesson.module; }
};

struct CharacterLessonTest : testing::TestWithParam<Lesson> {
  const ShippedAssets assets;
  CharacterLessonTest() { Application::SetBackend(backend.Address()); }

  BackendProcess backend;
  World world;
  LogLines log;
};

TEST_P(CharacterLessonTest, PlaysItsStepsAndHandsInOneResultWithoutStars) {
  Rehearsal::Instance().Play({GetParam().module}, false);
  std::string steps;
  for (double time = 0; !Rehearsal::Instance().finished->IsActive(); time += 0.1) {
    ASSERT_LT(time, 120) << steps;
    world.Run(0.1, 0.1);
    auto* step = dynamic_cast<PracticeActivity*>(SkipStack::Instance().Find(SkippableType::Sub));
    if (!step || !step->IsPractising()) continue;
    steps += (steps.empty() ? "" : " ") + step->Object().Name();
    step->Skip(SkippableType::Sub);
  }
  EXPECT_EQ(steps, GetParam().steps);
  const std::string first = steps.substr(0, steps.find(' '));
  if (first.starts_with("Scene")) {
    EXPECT_EQ(engine::Preferences::Integer("FirstTimeDoActivity" + first), 1) << "another one than outside a lesson";
  }

  const auto task = ::LK::Core::LKLocalProgressDataManager::GetCourseData("R00W00C1").taskProgresses.at(0);
  const auto& records = task.exerciseProgresses;
  ASSERT_EQ(records.size(), 1u);
  EXPECT_EQ(records[0].exerciseId, "R00W00C1T01E00");
  EXPECT_EQ(records[0].numOfStars, 0);
  EXPECT_GE(task.totalTime, 1);
  EXPECT_TRUE(records[0].isLast);
  EXPECT_THAT(log.Take(),
              testing::Not(testing::Contains(testing::AnyOf(HasSubstr("error: "), HasSubstr("exception: ")))));
}

INSTANTIATE_TEST_SUITE_P(
    Each, CharacterLessonTest,
    testing::Values(
        Lesson{"L03W01C4/Eat",
               "SelectGame ReadCharacterActivity NewWriteCharacterActivity CombineWordActivity FillSentenceGame "
               "CombineCharacter"},
        Lesson{"samples/CharacterPlain",
               "ReadCharacterActivity NewWriteCharacterActivity CombineWordActivity FillSentenceGame"},
        Lesson{
            "L03W02C3/Good",
            "SceneSelectActivity TeachCharacterActvivity S2Game ReadCharacterActivity S3Game ReadCharacterActivity2"},
        Lesson{"samples/BrightWithBalloons",
               "SceneMultiSelectActivity TeachCharacterActvivity S2Game ReadCharacterActivity S3Game S3_2Game "
               "ReadCharacterActivity2 TapBalloonActivity"},
        Lesson{"samples/CharacterTwice",
               "SceneMatchActivity TeachCharacterActvivity S2Game ReadCharacterActivity S3Game ReadCharacterActivity2"},
        Lesson{"L03W03C1/Mountain",
               "SceneSeekActivity TeachCharacterActvivity FindCharacterActivity ReadCharacterActivity "
               "CombinePinYinActivity"},
        Lesson{"L03W01C5/EatAgain", "CombineWordActivity FillSentenceGame"},
        Lesson{"L03W02C4/GoodAgain", "CombineWord CombineCharacter"},
        Lesson{"L03W03C4/BrightAgain", "CombineWord CombineCharacter"},
        Lesson{"L03W03C4/MountainAgain", "ReadCharacterActivity CombinePinYinActivity"}));

TEST(CharacterQuestion, ColoursTheCharacterOnlyAloneInQuotationMarks) {
  EXPECT_EQ(ZM::LK::LessonModulize::MarkQuotedCharacter("大“大”“大小”“小”“大”大", "大"),
            "大“<color=red>大</color>”“大小”“小”“<color=red>大</color>”大");
}

}  // namespace
}  // namespace Inkleaf
