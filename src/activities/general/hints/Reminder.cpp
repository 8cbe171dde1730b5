#include "activities/general/hints/Reminder.h"

#include "activities/general/hints/TeachHintBehavior.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

bool Reminder::WaitsForChild() const {
  const auto* activity = Object().GetAbove<PracticeActivity>();
  return activity && activity->IsPractising() && IdlePointer::WaitsForChild();
}

void Reminder::Remind() {
  const auto& activity = Object().NeedAbove<PracticeActivity>().Object();
  const auto* teaching = activity.GetBelow<TeachHintBehavior>();
  if (teaching && teaching->IsShown()) return;  // that one speaks for itself
  auto* key = activity.GetBelow<PlayVoiceButton>();
  if (sound) {
    ZM::LK::Core::ActivitySoundManager::Play(sound);
  } else if (!key || !key->soundInfo) {
    askWithoutKey();
  } else if (!key->IsPlaying()) {
    key->PlaySound();
  }
}

}  // namespace Inkleaf
