#include "lesson/behaviours/SoundBehaviours.h"

#include "engine/base/Log.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::Lesson {

using Core::ActivitySoundManager;

void PlayVOBehaviour::DoMyInteractLogic() {
  double length = 0;
  if (currentIndex < vos.size() && vos[currentIndex]) {
    const auto& sound = vos[currentIndex];
    if (auto* manager = ActivitySoundManager::Instance()) {
      manager->AddSound(sound);
    } else {
      engine::log::Warning("{} can't say \"{}\": the scene has no ActivitySoundManager", Label(), sound->name);
    }
    ActivitySoundManager::PlaySound(sound->name);
    if (!sound->looping && !sound->audioClips.empty() && sound->audioClips.front())
      length = sound->audioClips.front()->Length();
    if (currentIndex + 1 < vos.size()) ++currentIndex;
  }
  CancelCalls();
  if (length > 0) {
    FinishAfter(length);
  } else {
    DoMyInteractFinish();
  }
}

void StopVOBehaviour::DoMyInteractLogic() {
  for (const auto& sound : vosToStop) {
    if (sound) ActivitySoundManager::StopSound(sound->name);
  }
  DoMyInteractFinish();
}

void PlayCharacterVOBehavior::DoMyInteractLogic() {
  const float length = PlaySound();
  CancelCalls();
  FinishAfter(length);
}

void ComponentTriggerBehaviour::DoMyInteractLogic() {
  if (playVoiceButton) {
    FinishAfter(playVoiceButton->PlaySound());
  } else {
    DoMyInteractFinish();
  }
}

}  // namespace ZM::LK::Lesson
