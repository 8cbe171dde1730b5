#include "activities/speaking/base/ReadCharacterActivity.h"

#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

ReadCharacterActivity::ReadCharacterActivity() { doReward = false; }

void ReadCharacterActivity::Initialize() {
  const bool uploads = uploadData;  // keeps the template's value; the base class always uploads
  GeneralRecordStringActivity::Initialize();
  uploadData = uploads;
  if (characterCard) characterCard->SetData(character).Forget();
}

void ReadCharacterActivity::StartPractice() {
  GeneralRecordStringActivity::StartPractice();
  const float length = ZM::LK::Core::ActivitySoundManager::Play(inviteSound);
  turnOfTheChild = CallAfter(length, engine::Bind(this, &ReadCharacterActivity::SayCharacter));
}

void ReadCharacterActivity::SayCharacter() {
  const float length =
      overrideSoundInfo ? ZM::LK::Core::ActivitySoundManager::Play(overrideSoundInfo) : character.PlaySound();
  turnOfTheChild = CallAfter(length + 1, engine::Bind(this, &ReadCharacterActivity::Listen));
}

void ReadCharacterActivity::PoemCharacterHitCallback(int, int) {
  if (characterCard) engine::Tween::PunchScale(characterCard->Object(), {0.12f, 0.12f, 0}, 0.5, 4);
}

void ReadCharacterActivity::Skip(SkippableType type) {
  if (turnOfTheChild.IsWaiting()) {
    turnOfTheChild.Cancel();
    Listen();
  }
  GeneralRecordStringActivity::Skip(type);
}

}  // namespace Inkleaf
