#include "activities/general/base/GeneralInteractActivity.h"

#include "engine/scene/Time.h"
#include "input/ZMInput.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/stage/hints/PointedAt.h"

namespace ZM::LK::Lesson {

using Core::GeneralSoundPlayer;
using Core::LessonUtils;

void GeneralInteractActivity::DoStart() {
  currentState = State::Hint;
  PracticeActivity::DoStart();
  if (currentState == State::Hint) EnableHintAtDoStart();
}

void GeneralInteractActivity::EnableHintAtDoStart() {
  if (playHintVoOnStart) PlayHintVO();
  wrongCounter.Clear();
  ToggleBasicHint(true);
  ToggleInteractHint(true);
}

void GeneralInteractActivity::PlayHintVO() {
  if (hintSoundInfo) {
    Core::ActivitySoundManager::Play(hintSoundInfo);
  } else if (!hintVO.empty() && utilsHolder) {
    utilsHolder->PlaySound(hintVO);
  }
}

float GeneralInteractActivity::AskAgain() {
  const float question = PracticeActivity::AskAgain();
  if (question == 0) PlayHintVO();
  return question;
}

void GeneralInteractActivity::ToggleInteractHint(bool on) {
  hintCountRoutine.Stop();
  if (on) hintCountRoutine = Start(HintCounter());
}

engine::Routine GeneralInteractActivity::HintCounter() {
  co_await engine::Seconds(1);
  while (!isActivityFinish) {
    if (!Core::PointedAt::Now()) ShowInteractHint();  // else the child should look at the finger
    for (accumulateTimer = 5; accumulateTimer > 0; accumulateTimer -= static_cast<float>(engine::Time::Delta())) {
      co_await engine::NextFrame();
    }
  }
}

void GeneralInteractActivity::DoCorrectInteract() {
  ToggleShowAnswer(false);
  GeneralSoundPlayer::PlaySound(correctSound);
  if (LessonUtils* stage = LessonUtils::Instance()) stage->PlayCorrectFeedback(false);
  wrongCounter.Clear();
}

void GeneralInteractActivity::DoWrongInteract() {
  wrongCounter.Count();
  if (playWrongVO) PlayOnWrongVO();
}

void GeneralInteractActivity::PlayOnWrongVO() {
  GeneralSoundPlayer::PlaySound(wrongSound);
  if (LessonUtils* stage = LessonUtils::Instance()) stage->PlayWrongFeedback(overrideWrongVO.empty());
  if (!overrideWrongVO.empty() && utilsHolder) utilsHolder->PlaySound(overrideWrongVO);
}

void GeneralInteractActivity::Handle_OnTouchDown(Inkleaf::ZMTouch&) {
  Inkleaf::ZMInput::Instance().OnTouchDown.Remove(this, &GeneralInteractActivity::Handle_OnTouchDown);
  ToggleBasicHint(false);
  AutoFinish();
}

void GeneralInteractActivity::DoFinish() {
  if (std::exchange(currentState, State::InActice) == State::InActice) return;
  ToggleBasicHint(false);
  ToggleInteractHint(false);
  PracticeActivity::DoFinish();
}

}  // namespace ZM::LK::Lesson
