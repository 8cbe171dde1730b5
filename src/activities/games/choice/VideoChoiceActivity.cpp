#include "activities/games/choice/VideoChoiceActivity.h"

#include "activities/general/parts/CheckPoint.h"
#include "lesson/runner/rewards/RewardSystem.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/stage/LessonUtils.h"

namespace ZM::LK::LessonModulize {

using engine::Ease;
using engine::Ref;
using engine::Routine;
using engine::Seconds;
using engine::Tween;

Routine VideoChoiceActivity::PlayContentIn() {
  co_await Tween::Move(*orignVisual, moveInPos->transform.Position(), 0.7).Ease(Ease::OutCubic);
}

Routine VideoChoiceActivity::OnSuccess(Ref<AttachArea>, Ref<AttachItem> card) {
  const Inkleaf::GameOption& option = OptionOf(*card);
  ShowReceived(option);
  if (scaleItemWhenSuccssAttach) ShrinkAway(*card);
  if (auto* stage = Core::LessonUtils::Instance()) stage->PlayCarrayOutMiddleEffect(orignVisual->transform.Position());
  Core::GeneralSoundPlayer::PlaySound("LK_SFX_Right02");
  co_await Seconds(LengthOf(option.dragSound));

  while (answering) co_await engine::NextFrame();
  answering = true;
  co_await ShowFeedBackVisual();
  if (checkPoint) checkPoint->PlayNext();
  if (!IsSolved()) co_await BackToQuestion();
  answering = false;
}

Routine VideoChoiceActivity::ShowFeedBackVisual() {
  // A card returns to a position in the world, so no card may be held or returning while the panel moves.
  theGame->ReleaseAllDragingItem();
  if (!rewardPanelIn) MoveRewardPanel(true);
  co_await Seconds(0.7);
  Tween::Move(*orignVisual, moveOutPos->transform.Position(), 0.3);
  if (feedbackVisual) Tween::MoveLocal(*feedbackVisual, {0, 0, 0}, 0.7).Ease(Ease::OutCubic);
  co_await Seconds(0.5);
  co_await Seconds(Core::ActivitySoundManager::Play(lessonModule->finalFeedbackSound));
}

Routine VideoChoiceActivity::BackToQuestion() {
  co_await Seconds(0.5);
  MoveRewardPanel(false);
  if (feedbackVisual) Tween::Move(*feedbackVisual, -moveOutPos->transform.Position(), 0.3);
  co_await PlayContentIn();
  for (const auto& card : theGame->allItems) {
    if (!IsPlaced(*card)) card->StartGame();
  }
}

Routine VideoChoiceActivity::OnGameEnd() {
  if (!feedbackVisual) co_return;
  PlayFinishEffect();
  co_await Seconds(0.5);
}

void VideoChoiceActivity::MoveRewardPanel(bool in) {
  rewardPanelIn = in;
  Inkleaf::RewardSystem::Instance().PlayVideoFeedBackTransition(in, 0, {});
}

void VideoChoiceActivity::DoFinish() {
  if (rewardPanelIn) MoveRewardPanel(false);
  GateChoiceActivity::DoFinish();
}

}  // namespace ZM::LK::LessonModulize
