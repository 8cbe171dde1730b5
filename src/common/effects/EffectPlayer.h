#pragma once

#include "engine/assets/Template.h"
#include "engine/stage/Particles.h"

#include <vector>

namespace Inkleaf {

/// Shows a particle effect: makes it from its template when it is first played, and keeps it under itself.
class EffectPlayer : public engine::Component {
 public:
  engine::Asset<engine::Template> particleTemplate;
  bool autoPlay = false;
  int sortingOrder = 0;         // of the whole effect; without a sorting group, added to each part's order
  bool addSortingGroup = true;  // the whole effect is one entry in the drawing order

  /// Plays the effect after `delay` seconds of game time. Replaces a start that is still waiting.
  void Play(float delay);
  void Stop();
  /// Also true while the effect waits for its start.
  bool IsPlaying() const;

  /// Used from the next Play on. Effects that are already playing continue on their own.
  void SetParticle(engine::Asset<engine::Template> original);
  /// Call this before the effect is first played.
  void SetSortingOrder(int order) { sortingOrder = order; }
  /// With ParticleSpace::Custom the particles move along with the target; other values change nothing.
  void SetSimulationSpace(engine::ParticleSpace space, engine::SceneObject* target);

  void OnStarted() override;

 protected:
  virtual void PlayParticles();
  bool AnyPlaying() const;

 private:
  engine::Routine PlayAfter(float delay);
  void Initialize();
  void Sort();

  std::vector<engine::Ref<engine::Particles>> particles;
  engine::RoutineHandle delayPlayRoutine;
  bool initialized = false;
  engine::ParticleSpace _space = engine::ParticleSpace::Local;
  engine::Ref<engine::SceneObject> _target;
};
ENGINE_DESCRIBE(EffectPlayer, (engine::Component),
                (particleTemplate, autoPlay, sortingOrder, addSortingGroup, Play, Stop))

/// For effects that are played only once: destroys its object when the last particle has disappeared.
class EffectPlayerAutoDestroy : public EffectPlayer {
 protected:
  void PlayParticles() override;

 private:
  engine::Routine DestroyWhenOver();
};
ENGINE_DESCRIBE(EffectPlayerAutoDestroy, (EffectPlayer), ())

/// Gives each of the particles on the same object a random bright colour.
class RandomParticleStartColor : public engine::Component {
 public:
  float saturation = 0.8f, brightness = 0.8f;

  void OnFrame() override;
};
ENGINE_DESCRIBE(RandomParticleStartColor, (engine::Component), (saturation, brightness))

}  // namespace Inkleaf
