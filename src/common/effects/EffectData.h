#pragma once

#include "engine/stage/Particles.h"

#include <vector>

namespace ZumokoWorld::Core::Effects {

struct Fx {
  std::vector<engine::Ref<engine::Particles>> particles;
};
ENGINE_DESCRIBE(Fx, (), (particles))

/// On the root of an effect's template: lists its particles.
class EffectData : public engine::Component {
 public:
  Fx fx;

  void PlayEffects();
  void StopEffects();
};
ENGINE_DESCRIBE(EffectData, (engine::Component), (fx, PlayEffects, StopEffects))

/// Notified each time that the EffectController on the same object plays.
class EffectTrigger : public engine::Component {
 public:
  virtual void TriggerMe() {}
  virtual void StopTrigger() {}
};
ENGINE_DESCRIBE(EffectTrigger, (engine::Component), ())

}  // namespace ZumokoWorld::Core::Effects
