#include "activities/games/sort/MatchingActivities.h"

#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"

namespace ZM::LK::Lesson {

using engine::Routine;
using engine::Seconds;
using engine::Tween;

constexpr float kThinking = 5;  // seconds after the question, until a finger shows the first pair

void RewardMatchingActivity::StartPractice() {
  GeneralAttachActivity::StartPractice();
  Inkleaf::CommonUtils::SetOff(onStartCallbackList);
}

void RewardMatchingActivity::OnFinish() {
  Inkleaf::CommonUtils::SetOff(onFinishCallbackList);
  Start(End());
}

Routine RewardMatchingActivity::End() {
  co_await CorFinishLogic();
  CheckRewardAndFinish();
}

Routine RewardMatchingActivity::CorFinishLogic() {
  co_await engine::NextFrame();
  RestartFinishCallbacks();
}

// With a question.

void MatchingActivity::CreateExtraSceneObject() {
  matchingUi.ShowQuestion(matchingData.questionText, matchingData.questionSound);
  areas = matchingUi.MakePairs(matchingData.visuals);
}

void MatchingActivity::StartPractice() {
  RewardMatchingActivity::StartPractice();
  const bool byKey = matchingData.questionSound && matchingUi.voiceButton;
  const float length = byKey ? matchingUi.voiceButton->PlaySound() : matchingData.questionSoundList.PlaySound(*this);
  TeachAfter(length + kThinking);
}

Routine MatchingActivity::PlayRewardSound() {
  matchingData.questionSoundList.StopSound();
  SendCompEvent(Core::CompEvent::PracticeEnd);
  co_await Seconds(Core::ActivitySoundManager::Play(matchingData.rewardSound));
}

Routine MatchingActivity::CorFinishLogic() {
  co_await PlayRewardSound();
  RestartFinishCallbacks();
}

// Content in the template.

void MatchingActivityCustomized::CreateExtraSceneObject() {
  matchingData.questionSound = matchingDataCustom.questionSound;
  matchingData.rewardSound = matchingDataCustom.rewardSound;
  matchingUi.ShowQuestion(matchingDataCustom.questionText, matchingDataCustom.questionSound);
  matchingDataCustom.Wire(*this);
}

Routine TangramMatchingActivity::CorFinishLogic() {
  SendCompEvent(Core::CompEvent::PracticeEnd);
  RestartFinishCallbacks();
  if (const auto& board = matchingDataCustom.tangramArea) co_await Tween::MoveLocal(*board, {0, 0, 0}, 0.5);
  co_await PlayRewardSound();
  if (matchingDataCustom.effect) {
    matchingDataCustom.effect->Play(0);
    Core::GeneralSoundPlayer::PlaySound(Core::SoundNameConst::TangramCorrect);
  }
  co_await Seconds(1);
}

void AttachDragItemBehaviour::StartInteract(FinishCallback) {
  LessonAttachArea& area = Required(lessonAttachArea, "lessonAttachArea");
  LessonDragItem& item = Required(lessonDragItem, "lessonDragItem");
  if (!area.CanAttach(item)) return;
  item.ToggleDrag(false);  // otherwise it could be pulled out of an area that counts as full
  area.AttachItem(item, {});
  if (auto* game = Object().GetAbove<GeneralAttachActivity>()) game->LeaveOut(item);
}

}  // namespace ZM::LK::Lesson
