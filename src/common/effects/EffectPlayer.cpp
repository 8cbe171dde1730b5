#include "common/effects/EffectPlayer.h"

#include "common/objects/CommonObjects.h"
#include "common/text/DataHelpers.h"
#include "engine/base/Random.h"
#include "engine/stage/Groups.h"

#include <algorithm>

namespace Inkleaf {

using engine::Particles;
using engine::ParticleSpace;
using engine::Ref;
using engine::Routine;

void EffectPlayer::OnStarted() {
  if (autoPlay) Play(0);
}

void EffectPlayer::Play(float delay) {
  if (!Object().IsActiveInScene()) return;
  if (!initialized) Initialize();
  if (delayPlayRoutine) Stop();
  delayPlayRoutine = Start(PlayAfter(delay));
}

Routine EffectPlayer::PlayAfter(float delay) {
  co_await engine::Seconds(delay);
  delayPlayRoutine = {};
  PlayParticles();
}

void EffectPlayer::Stop() {
  delayPlayRoutine.Stop();
  delayPlayRoutine = {};
  for (const Ref<Particles>& one : particles) {
    if (one) one->Stop();
  }
}

bool EffectPlayer::AnyPlaying() const {
  return std::any_of(particles.begin(), particles.end(), [](const auto& one) { return one && one->IsPlaying(); });
}
bool EffectPlayer::IsPlaying() const { return delayPlayRoutine || AnyPlaying(); }

void EffectPlayer::SetParticle(engine::Asset<engine::Template> original) {
  particleTemplate = std::move(original);
  initialized = false;
}

void EffectPlayer::SetSimulationSpace(ParticleSpace space, engine::SceneObject* target) {
  _space = space;
  _target = target;
}

void EffectPlayer::Initialize() {
  engine::SceneObject& effect = CommonUtils::Normalize(particleTemplate->Make(&Object()));
  initialized = true;
  particles.clear();
  for (Particles* one : effect.GetAllBelow<Particles>()) particles.emplace_back(one);
  CommonUtils::ForEachChild(Object(), [this](engine::SceneObject& child) { child.layer = Object().layer; });
  Sort();
}

void EffectPlayer::Sort() {
  if (addSortingGroup) {
    if (!Object().Get<engine::SortingGroup>()) Object().Add<engine::SortingGroup>().order = sortingOrder;
    return;
  }
  for (const Ref<Particles>& one : particles) {
    one->order += sortingOrder;
    for (Particles* other : one->SubEmitters()) other->order += sortingOrder;
  }
}

void EffectPlayer::PlayParticles() {
  for (const Ref<Particles>& one : particles) {
    if (!one) continue;
    if (_space == ParticleSpace::Custom && _target) {
      one->space = ParticleSpace::Custom;
      one->followed = _target;
    }
    one->Play();
  }
}

void EffectPlayerAutoDestroy::PlayParticles() {
  EffectPlayer::PlayParticles();
  Start(DestroyWhenOver());
}

Routine EffectPlayerAutoDestroy::DestroyWhenOver() {
  while (AnyPlaying()) co_await engine::NextFrame();
  Object().Destroy();
}

void RandomParticleStartColor::OnFrame() {
  auto* particles = Object().Get<Particles>();
  if (!particles) return;
  particles->colors = {HSBColorModel::FromAhsb(255, engine::Random::Float(0, 360), saturation, brightness)};
}

}  // namespace Inkleaf
