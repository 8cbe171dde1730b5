#include "activities/general/seek/FindThemOutDataInjecter.h"

#include "activities/general/parts/CheckPoint.h"
#include "common/effects/EffectPlayer.h"
#include "engine/stage/Picture.h"
#include "lesson/runner/hints/TeachHintBehavior.h"
#include "lesson/runner/practice/FirstTimeFlag.h"

namespace Inkleaf::LessonModulize {

using engine::Routine;
using engine::Seconds;
namespace Finding = ZM::LK::Lesson::Finding;

void FindThemOutDataInjecter::Read(const FindThemOutLessonModule& module) {
  backgroundPic->SetPicture(module.backgroundPic);
  mcqData = {
      .questionText = module.questionText, .questionSound = module.questionSound, .rewardSound = module.feedbackSound};
  for (const auto& option : module.optionList) {
    mcqData.choices.push_back({.iconSVG = option.icon, .sound = option.feedbackSound, .correct = option.isCorrect});
  }
}

void FindThemOutDataInjecter::LayoutItems() {
  markTemplate->SetActive(false);
  Finding::PlaceByPictures(cards);
  Finding::SetupCheckPoints(*checkPoint, cards);
}

void FindThemOutDataInjecter::OnStartPractice() {
  MCQInjecter::OnStartPractice();
  const auto last = std::find_if(cards.rbegin(), cards.rend(), [](const auto& thing) { return thing->correct; });
  if (foundOne || last == cards.rend()) return;
  teachHintBehavior->SetHintConfig({.teachState = TeachState::TapScale,
                                    .originPos = (*last)->GetTransform().Position(),
                                    .originScale = glm::vec3(0.7f),
                                    .duration = 0.5f,
                                    .loopTimes = 3,
                                    .interval = 2});
  teachHintBehavior->ShowActivityTeachHint(FirstTime().IsFirstTime() ? 25 : 60);
}

void FindThemOutDataInjecter::OnWrongObjectTapped(GeneralTapObject& tapObject) {
  MCQInjecter::OnWrongObjectTapped(tapObject);
  tapObject.PlayWrongEffect(false);
}

Routine FindThemOutDataInjecter::CorOnCorrectTap(engine::Ref<GeneralTapObject> tapObject, bool) {
  foundOne = true;
  teachHintBehavior->StopTeachHint(false);
  Finding::MarkAsFound(*tapObject, *markTemplate);
  checkPoint->PlayNext();
  co_await Seconds(Say(EndSoundOf(*tapObject)));
}

Routine FindThemOutDataInjecter::CorFinishLogic(engine::Callback<> callback) {
  co_await Finding::PuffWrongOnes(cards);
  co_await Seconds(1.5);
  co_await PlayRewardSound();
  co_await Seconds(Finding::Celebrate(*finishEffect, tapActivity->GetStarNum()));
  callback();
}

std::optional<int> FindThemOutDataInjecter::GetStarNum(const ZM::LK::Lesson::TapMarks& correctMarkDic) {
  return Finding::Stars(correctMarkDic);
}

FirstTimeFlag FindThemOutDataInjecter::FirstTime() const {
  return {lessonModule ? lessonModule->activityType : "", "FindThemOutActivity"};
}

void FindThemOutDataInjecter::SetAlreadyDoActivity() { FirstTime().SetDone(); }

}  // namespace Inkleaf::LessonModulize
