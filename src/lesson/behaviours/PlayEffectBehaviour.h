#pragma once

#include "common/effects/EffectPlayer.h"
#include "lesson/chains/FinishListener.h"

namespace ZM::LK::Lesson {

/// Starts or stops a particle effect.
class PlayEffectBehaviour : public Core::InteractBehaviourTrigger {
 public:
  enum class EnumPlayType { Toggle, Play, Stop };

  engine::Ref<Inkleaf::EffectPlayer> effect;  // default: the one on its object
  double duration = 0;                        // in seconds, until it finishes
  EnumPlayType EffectPlayType = EnumPlayType::Toggle;

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE_ENUM(PlayEffectBehaviour::EnumPlayType, Toggle, Play, Stop)
ENGINE_DESCRIBE(PlayEffectBehaviour, (Core::InteractBehaviourTrigger), (effect, duration, EffectPlayType))

}  // namespace ZM::LK::Lesson
