#include "activities/speaking/open/PictureTalkActivities.h"

#include "activities/general/parts/QuestionCard.h"
#include "common/tasks/WaitForCallback.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/stage/covers/FinishViewTransition.h"

namespace Inkleaf {

using engine::Routine;
using ZM::LK::Core::FinishViewTransition;
using ZM::LK::Core::Transition;
namespace InteractTweener = ZM::LK::Utils::InteractTweener;

namespace {

Routine MoveCover(Transition::TransitionState state) {
  co_await WaitForCallback(
      [state](engine::Callback<> done) { Transition::Play(FinishViewTransition::Instance(), state, done); });
}

}  // namespace

void PictureTalkActivity::Fill(const PictureQuestion& asked, const PictureFeedback& answered, SoundAsset prompt,
                               std::string_view keyword) {
  questionStr = asked.questionText;
  questionSound = asked.questionSound;
  questionPicture = asked.pic;
  backgroundPic->SetPicture(questionPicture);
  promptSound = std::move(prompt);
  keywordGroupArr = ParseKeywordData(keyword);
  feedbackText->SetText(TextOrWords(answered.feedbackText, answered.feedbackSound));
  finalFeedbackSound = answered.feedbackSound;
  feedbackPicture = answered.pic;
}

void JDBDActivity::Read(const KeyWordTalkLessonModule& module) {
  PictureFeedback answered = module.feedbackData;
  if (!answered.feedbackSound) answered.feedbackSound = module.promptSound;
  Fill(module.questionData, answered, module.promptSound, TextOrWords(module.keyword, module.promptSound));
  feedbackPic->SetPicture(feedbackPicture ? feedbackPicture : questionPicture);
}

Routine JDBDActivity::ShowActivityFinishVisual() {
  co_await PictureTalkActivity::ShowActivityFinishVisual();
  if (answerRest > 0) co_await engine::Seconds(answerRest);
}

void SceneTalkActivity::TryParseKeywords() {
  if (keywordGroupArr.empty()) doReward = false;  // every answer is right
}

Routine SceneTalkActivity::ChangeVisualForFeedback() {
  const bool showPic = bool(feedbackPicture);
  if (showPic) co_await MoveCover(Transition::TransitionState::TransitionIn);
  ChangeToFeedbackVisual(showPic);
  if (showPic) co_await MoveCover(Transition::TransitionState::TransitionOut);
  co_await engine::Seconds(0.5);
}

void SceneTalkActivity::ChangeToFeedbackVisual(bool showPic) {
  questionSceneObject->SetActive(!showPic);
  if (!feedbackText->text.empty()) InteractTweener::FadeIn(*feedbackText->Object().Parent());
  if (showPic) backgroundPic->SetPicture(feedbackPicture);
}

void SceneTalkActivity::HideFeedbackText() { InteractTweener::FadeOut(*feedbackText->Object().Parent()); }

void SceneTalkActivity::ResetVisualForRestartGame() {
  questionSceneObject->SetActive(true);
  HideFeedbackText();
  backgroundPic->SetPicture(questionPicture);
}

}  // namespace Inkleaf
