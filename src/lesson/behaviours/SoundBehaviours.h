#pragma once

#include "lesson/chains/CompEvent.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/language/Character.h"
#include "sound/SoundInfo.h"

#include <vector>

namespace ZM::LK::Lesson {

/// Says the next of its lines, or repeats the last one. Finishes with the line.
class PlayVOBehaviour : public Core::InteractBehaviourTrigger {
 public:
  std::vector<engine::Asset<ZMCommon::SoundInfo>> vos;

  void AddVos(engine::Asset<ZMCommon::SoundInfo> sound) { vos.push_back(std::move(sound)); }
  void DoMyInteractLogic() override;

 private:
  std::size_t currentIndex = 0;
};
ENGINE_DESCRIBE(PlayVOBehaviour, (Core::InteractBehaviourTrigger), (vos))

class StopVOBehaviour : public Core::InteractBehaviourTrigger {
 public:
  std::vector<engine::Asset<ZMCommon::SoundInfo>> vosToStop;
  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(StopVOBehaviour, (Core::InteractBehaviourTrigger), (vosToStop))

/// Says a Chinese character aloud, and finishes with the sound.
class PlayCharacterVOBehavior : public Core::InteractBehaviourTrigger {
 public:
  Core::Character character;

  float PlaySound() { return character.PlaySound(); }
  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(PlayCharacterVOBehavior, (Core::InteractBehaviourTrigger), (character))

/// Asks a question aloud, as its button does.
class ComponentTriggerBehaviour : public Core::InteractBehaviourTrigger {
 public:
  engine::Ref<Core::Speaks> playVoiceButton;

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(ComponentTriggerBehaviour, (Core::InteractBehaviourTrigger), (playVoiceButton))

}  // namespace ZM::LK::Lesson
