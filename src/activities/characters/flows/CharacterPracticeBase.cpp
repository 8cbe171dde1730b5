#include "activities/characters/flows/CharacterPracticeBase.h"

#include "activities/characters/flows/GameModules.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "engine/scene/Time.h"
#include "lesson/runner/practice/ExerciseRecord.h"

namespace ZM::LK::LessonModulize {

using Inkleaf::LKLogger;

void CharacterPracticeBase::Present(const Core::Character& character) {
  characterCardLoader->Setup(character);
  characterSVG->Setup(character.CharacterName, "", false).Forget();
  characterVOBehavior->character = character;
}

void CharacterPracticeBase::OnStartPractice() {
  practiceStartTime = engine::Time::UnscaledNow();
  LKLogger::Log(fmt::format("CharacterReview.OnStartPractice: {}", *practiceStartTime));
}

void CharacterPracticeBase::UploadData() {
  auto& data = ::LK::Core::LKDataManager::Instance();
  if (!data.currentCourseInfo || !data.currentCourseTaskInfo) return;  // played outside of any course
  const auto record = Inkleaf::MakeExerciseRecord(data.CurrentQuestionIndex(), practiceStartTime);
  LKLogger::Log(fmt::format("CharacterReview practice finish time:{} time spent:{}questionIndex:{}",
                            engine::Time::UnscaledNow(), record.totalTime, record.index));
  ::LK::Core::LKProgressDataManager::UploadCourseExerciseData(record);
  data.QuestionIndexMoveNext();
}

void CharacterPracticeMultiS1::PlaySceneGame(const Inkleaf::CharacterPracticeMultiS1LessonModule& module) {
  using namespace GameModules;
  Play(sceneSelectActivity, module.s1PartType == 1 ? SceneSelect(module) : nullptr);
  Play(sceneMultiSelectActivity, module.s1PartType == 2 ? SceneMultiSelect(module) : nullptr);
  Play(sceneSeekActivity, module.s1PartType == 3 ? SceneSeek(module) : nullptr);
  Play(sceneMatchActivity, module.s1PartType == 4 ? SceneMatch(module) : nullptr);
}

}  // namespace ZM::LK::LessonModulize
