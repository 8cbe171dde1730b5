#include "lesson/runner/practice/TeachHintBehavior.h"

#include "engine/input/Touches.h"
#include "engine/scene/World.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/SoundNameConst.h"
#include "lesson/stage/LessonUtils.h"

namespace Inkleaf {

using namespace ZM::LK::Core;

constexpr double kAfterTouch = 2, kLongestTouch = 10;  // seconds

void TeachHintBehavior::SetHintConfig(const TeachHintConfig& teachHintConfig, engine::Callback<bool> canShow) {
  if (teachHintConfig.teachState != hintConfig.teachState) timesSaid = 0, nextTime = 0;
  hintConfig = teachHintConfig;
  canShowTeachHint = std::move(canShow);
}

void TeachHintBehavior::SetOriginPos(glm::vec3 originPos) {
  hintConfig.originPos = originPos;
  if (IsShown()) MoveFinger();
}

void TeachHintBehavior::SetEndPos(glm::vec3 endPos) {
  hintConfig.endPos = endPos;
  if (IsShown()) MoveFinger();
}

void TeachHintBehavior::ShowActivityTeachHint(float waitTime) {
  if (currentState == HintState::ShowHint) return;
  if (waitTime <= 0 && currentState != HintState::Wait) return Show();
  currentState = HintState::Wait;
  waiting.Stop();
  waiting = Start(WaitAndShow(waitTime));
}

engine::Routine TeachHintBehavior::WaitAndShow(float waitTime) {
  // `waitTime` counts real seconds, however fast the game runs.
  co_await engine::Seconds(waitTime * engine::Time::Scale());
  canShowTeachHint(true);
  // A child who is moving something needs no hint yet, and first hears what its move has done.
  while (!engine::Touches::All().empty()) {
    const bool isOver = co_await engine::Until([] { return engine::Touches::All().empty(); }, kLongestTouch);
    if (!isOver) break;  // the child doesn't know where to move it, or rests its hand on the screen
    co_await engine::Seconds(kAfterTouch);
  }
  if (currentState == HintState::Wait) Show();
}

void TeachHintBehavior::Show() {
  currentState = HintState::ShowHint;
  Speak();
  MoveFinger();
}

void TeachHintBehavior::MoveFinger() {
  showing.Stop();
  LessonUtils* stage = LessonUtils::Instance();
  if (!stage) return;
  showing = Start(IsTap(hintConfig.teachState) ? stage->CorHintFingerClick(hintConfig)
                                               : stage->CorHintFingerMove(hintConfig));
}

void TeachHintBehavior::HideFinger() {
  showing.Stop();
  if (LessonUtils* stage = LessonUtils::Instance()) stage->HideHintFinger();
}

void TeachHintBehavior::Hush() {
  if (!speaking) return;
  speaking.Stop();
  ActivitySoundManager::StopSound(SoundName());
}

void TeachHintBehavior::SpeakOn() {
  if (IsShown() && !speaking) Speak();
}

void TeachHintBehavior::Speak() {
  speaking.Stop();
  if (enableForNotRecord) speaking = Start(RepeatHintSound());
}

engine::Routine TeachHintBehavior::RepeatHintSound() {
  constexpr float kPause = 4, kLongPause = 20, kBreath = 0.5f;
  constexpr int kInARow = 3;  // then the pauses become long, because more repetitions only annoy
  while (true) {
    while (engine::Time::Now() < nextTime || ActivitySoundManager::SomebodySpeaks()) co_await engine::Seconds(kBreath);
    const float length = ActivitySoundManager::PlaySound(SoundName());
    if (hintConfig.teachState == TeachState::RecordScale) co_return;  // the microphone may be listening by now
    nextTime = engine::Time::Now() + length + (++timesSaid < kInARow ? kPause : kLongPause);
  }
}

const char* TeachHintBehavior::SoundName() const {
  using namespace SoundNameConst;
  constexpr const char* kByTeachState[] = {DragMoveHintSound, TapGameHintSound, RecordHintSound, TurnTableGameHintSound,
                                           PaintingGameHintSound};
  return kByTeachState[static_cast<int>(hintConfig.teachState)];
}

void TeachHintBehavior::HandleCompEvent(CompEvent compEvent) {
  ActivityChildComponent::HandleCompEvent(compEvent);
  if (compEvent == CompEvent::PracticeEnd && currentState != HintState::None) StopTeachHint();
  if (compEvent == CompEvent::StopSoundPlay) Hush();
  if (compEvent == CompEvent::QuestionVoiceFinish) SpeakOn();
  if (compEvent == CompEvent::RecordEnd) {
    nextTime = std::max(nextTime, engine::Time::Now() + 1);  // the finger may be leaving
    SpeakOn();
  }
}

void TeachHintBehavior::StopTeachHint(bool canAwakeAgain) {
  currentState = HintState::Stop;
  waiting.Stop();
  speaking.Stop();
  ActivitySoundManager::StopSound(SoundName());
  HideFinger();
  if (!canAwakeAgain) ClearShowHintAction();
}

void TeachHintBehavior::OnDisabled() {
  // The finger belongs to the stage, and would stay there in the next activity.
  if (currentState == HintState::ShowHint && engine::World::IsRunning()) StopTeachHint();
}

}  // namespace Inkleaf
