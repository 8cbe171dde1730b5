#include "activities/speaking/film/VideoExpressionActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/stage/LessonUtils.h"

namespace Inkleaf {

using namespace engine;
using namespace ZM::LK::Core;
namespace InteractTweener = ZM::LK::Utils::InteractTweener;

void VideoExpressionActivity::Read(const VideoExpressionLessonModule& module) {
  keepsFirstTimeFlag = true;
  isQuestionAutoPlay = module.isQuestionSoundAutoPlay;
  questionStr = module.questionData.questionText;
  questionSound = module.questionData.questionSound;
  questionPic->SetPicture(module.questionData.pic);
  promptSound = module.hintData.hintSound;
  hintPic->SetPicture(module.hintData.pic);
  finalFeedbackSound = module.feedbackData.feedbackSound;
  feedbackText->SetText(TextOrWords(module.feedbackData.feedbackText, finalFeedbackSound));
  feedbackPic->SetPicture(module.feedbackData.pic);
  if (!module.keyword.empty()) keywordGroupArr = module.ParseKeywordData().groups;  // else any answer is right
}

void VideoExpressionActivity::MoveQuestion(const SceneObject& to, double seconds) {
  Tween::KillAll(*videoExpressVisual);
  Tween::Move(*videoExpressVisual, to.transform.Position(), seconds).Ease(Ease::OutCubic);
}

void VideoExpressionActivity::MovePanel(SceneObject& panel, bool in, double seconds) {
  Tween::KillAll(panel);
  Tween::Move(panel, {0, in ? 0 : moveOutPosition->transform.Position().y, 0}, seconds).Ease(Ease::OutCubic);
}

void VideoExpressionActivity::ShowBrush(Brush next) {
  if (brush != NoBrush) RewardSystem::Instance().PlayVideoFeedBackTransition(false, brush, {});
  brush = next;
  if (brush != NoBrush) RewardSystem::Instance().PlayVideoFeedBackTransition(true, brush, {});
}

// The question.

Routine VideoExpressionActivity::CorStartPractice() {
  InteractTweener::FadeIn(*mask);
  MoveQuestion(*moveInPosition, 0.7);
  co_await Seconds(1);
  if (isQuestionAutoPlay) co_await WaitForQuestionSoundEnd(voiceButton->PlaySound());
  co_await Seconds(0.5);
  StartRecord();
}

// The hint.

Routine VideoExpressionActivity::PlayRetryAnimation() {
  ShowBrush(Aqua);
  co_await Seconds(0.7);
  MoveQuestion(*moveOutPosition, 0.3);
  MovePanel(*hintVisual, true, 0.7);
  co_await Seconds(0.5);
  for (const auto& effect : hintEffects) effect->Play(0);

  const Ref<ZumoHolder> zumo = Ref(LessonUtils::Instance())->zumoHolder;
  zumo->LoadAnimal();
  zumo->PlayAnimalAnimation("JumpIn");
  co_await Seconds(0.3);
  zumo->PlayAnimalAnimation("Thinking");
  co_await Seconds(PlayPromptSound() + 0.8);
  zumo->PlayAnimalAnimation("JumpOut");
  co_await Seconds(0.8);

  MoveQuestion(*moveInPosition, 0.3);
  HideHintVisual();
  co_await Seconds(1.5);
}

void VideoExpressionActivity::HideHintVisual() {
  ShowBrush(NoBrush);
  MovePanel(*hintVisual, false, 0.3);
  for (const auto& effect : hintEffects) effect->Stop();
}

// The answer.

Routine VideoExpressionActivity::FinishLogic() {
  if (recordManager->HasCorrectAnswer()) co_return co_await GeneralRecordKeyWordsActivity::FinishLogic();
  // Without keywords there is no answer to show. The record view's buttons appear again after the stars.
  Recorder().StopPlayRecording();
  recordManager->RecordUI().HideFinishVisual();
  InteractTweener::FadeOut(*mask);
  CheckRewardAndFinish();
}

Routine VideoExpressionActivity::ShowActivityFinishVisual() {
  HideHintVisual();  // still visible if a tester has skipped it
  Ref(LessonUtils::Instance())->PlayCarrayOutMiddleEffect(videoExpressVisual->transform.Position());
  GeneralSoundPlayer::PlaySound("LK_SFX_Right02");
  co_await Seconds(0.7);
  MoveQuestion(*moveOutPosition, 0.5);
  ShowBrush(Blue);
  co_await Seconds(0.7);
  MovePanel(*feedbackVisual, true, 0.7);
  co_await Seconds(std::max(ActivitySoundManager::Play(finalFeedbackSound), 0.7f));
  GeneralSoundPlayer::PlaySound("LK_SFX_Right02");
  mask->SetActive(false);
}

void VideoExpressionActivity::HideFeedBackVisual() {
  ShowBrush(NoBrush);
  MovePanel(*feedbackVisual, false, 0.7);
}

void VideoExpressionActivity::ChooseFinish() {
  GeneralRecordKeyWordsActivity::ChooseFinish();
  CallAfter(2.5, Bind(this, &VideoExpressionActivity::HideFeedBackVisual));
}

void VideoExpressionActivity::ResetVisualForRestartGame() {
  HideFeedBackVisual();
  isQuestionAutoPlay = true;
}

void VideoExpressionActivity::DoFinish() {
  ShowBrush(NoBrush);
  GeneralRecordKeyWordsActivity::DoFinish();
}

}  // namespace Inkleaf
