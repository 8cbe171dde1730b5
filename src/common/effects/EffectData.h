#pragma once

#include "engine/stage/Particles.h"

#include <vector>

namespace ZumokoWorld::Core::Effects {

struct Fx {
  std::vector<engine::Ref<engine::Particles>> particles;
};
ENGINE_DESCRIBE(Fx, (), (particles))

/// Stands at the top of an effect's template and names its particles.
class EffectData : public engine::Component {
 public:
  Fx fx;

  void PlayEffects();
  void StopEffects();
};
ENGINE_DESCRIBE(EffectData, (engine::Component), (fx, PlayEffects, StopEffects))

/// Hears each time that the EffectController beside it plays.
class EffectTrigger : public engine::Component {
 public:
  virtual void TriggerMe() {}
  virtual void StopTrigger() {}
};
ENGINE_DESCRIBE(EffectTrigger, (engine::Component), ())

}  // namespace ZumokoWorld::Core::Effects
