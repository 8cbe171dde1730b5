#include "activities/speaking/open/SeekAndTalkActivity.h"

#include "activities/general/parts/CheckPoint.h"
#include "common/effects/EffectPlayer.h"
#include "common/tasks/WaitForCallback.h"
#include "lesson/props/tweens/InteractTweener.h"

namespace Inkleaf {

using engine::Routine;

void SeekAndTalkActivity::Read(const SeekAndTalkLessonModule& module) {
  Fill({module.seekQuestionSound, module.seekQuestionText, module.backgroundPic},
       {module.finalFeedbackSound, module.feedbackString, module.feedbackPic}, module.hintSound, module.keyword);
  seekGame->choices = module.optionList;
}

void SeekAndTalkActivity::Initialize() {
  SceneTalkActivity::Initialize();
  seekGame->theActivity = this;
  seekGame->Init();
}

Routine SeekAndTalkActivity::CorStartPractice() {
  if (!std::exchange(hasPlayed, true)) co_await Seek();
  ChangeQuestion(lessonModule->talkQuestionText, lessonModule->talkQuestionSound);
  co_await SceneTalkActivity::CorStartPractice();
}

Routine SeekAndTalkActivity::Seek() {
  voiceButton->PlaySound();
  if (IsFirstTimeDoActivity()) TeachAfter(25);
  seekGame->StartGame();
  if (seekGame->IsFinished()) co_return;  // there is nothing to find
  co_await WaitForCallback([this](engine::Callback<> allFound) { seekGame->OnGameEnd = allFound; });
  seekGame->checkPoint->HideCheckPoints();  // the record view appears in their place
  seekGame->finishEffect->Stop();
}

void SeekAndTalkActivity::ChangeToFeedbackVisual(bool showPic) {
  SceneTalkActivity::ChangeToFeedbackVisual(showPic);
  if (feedbackText->text.empty()) {
    questionSceneObject->SetActive(true);
  } else {
    ZM::LK::Utils::InteractTweener::FadeOut(*questionSceneObject);
  }
  if (!showPic) return;
  seekGame->ToggleMark(false);
  seekGame->HideAllItems();
}

void SeekAndTalkActivity::ResetVisualForRestartGame() {
  SceneTalkActivity::ResetVisualForRestartGame();
  seekGame->ShowAllItems();
  seekGame->ToggleMark(true);
}

}  // namespace Inkleaf
