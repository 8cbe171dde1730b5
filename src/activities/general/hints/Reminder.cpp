#include "activities/general/hints/Reminder.h"

#include "activities/general/parts/PlayVoiceButton.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

bool Reminder::WaitsForChild() const {
  const auto* activity = Object().GetAbove<PracticeActivity>();
  return activity && activity->IsPractising() && IdlePointer::WaitsForChild();
}

void Reminder::Remind() {
  if (sound) {
    ZM::LK::Core::ActivitySoundManager::Play(sound);
  } else if (auto* key = Object().GetAbove<PracticeActivity>()->Object().GetBelow<PlayVoiceButton>()) {
    if (!key->IsPlaying()) key->PlaySound();
  }
}

}  // namespace Inkleaf
