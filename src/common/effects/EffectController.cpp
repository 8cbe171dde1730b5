#include "common/effects/EffectController.h"

#include "common/objects/TransformExtensions.h"
#include "common/timing/Later.h"

#include <cmath>

namespace ZumokoWorld::Core::Effects {

using engine::Color;
using engine::Particles;
using engine::Ref;

namespace {

constexpr Color kClear{0, 0, 0, 0};

template <class Call>
void ForEachPart(const Ref<EffectData>& data, Call call) {
  if (!data) return;
  for (const Ref<Particles>& one : data->fx.particles) {
    if (one) call(*one);
  }
}

}  // namespace

void EffectData::PlayEffects() {
  ForEachPart(this, [](Particles& one) {
    one.Object().SetActive(true);
    one.Play();
  });
}
void EffectData::StopEffects() {
  ForEachPart(this, [](Particles& one) {
    one.Stop();
    one.Object().SetActive(false);
  });
}

void EffectController::OnCreated() {
  if (playOnAwake) Play(0);
}
void EffectController::OnDestroyed() {
  if (newEffectInstance) newEffectInstance->Destroy();
}

void EffectController::Play(float after) {
  if (!std::exchange(triggerEnabled, true)) {
    for (EffectTrigger* trigger : Object().GetAll<EffectTrigger>()) optionalTriggers.emplace_back(trigger);
  }
  for (const Ref<EffectTrigger>& trigger : optionalTriggers) {
    if (trigger) trigger->TriggerMe();
  }
  MakeInstance();
  PlaceInstance();
  Sort();
  if (color != kClear) Tint(color, secondColor);

  constexpr float kAtOnce = 0.05f;
  if (std::abs(after) < kAtOnce) return PlayEffect();
  currentInvoke.Stop();
  currentInvoke = Inkleaf::InvokeExtensions::Invoke(*this, engine::Bind(this, &EffectController::PlayEffect), after);
}
void EffectController::Play(int layer, float after) {
  Play(after);
  SetLayer(layer);
}
void EffectController::Play(Color tint, float after) {
  Play(after);
  SetColor(tint);
}
void EffectController::Play(engine::Asset<engine::Template> effect, float after) {
  SetEffectTemplate(std::move(effect));
  Play(after);
}

void EffectController::PlayEffect() {
  ForEachPart(data, [](Particles& one) { one.Play(); });
}
void EffectController::Stop() {
  ForEachPart(data, [](Particles& one) { one.Stop(); });
}
bool EffectController::IsPlaying() const {
  return data && !data->fx.particles.empty() && data->fx.particles.front() && data->fx.particles.front()->IsPlaying();
}

void EffectController::SetEffectTemplate(engine::Asset<engine::Template> effect) {
  Stop();
  currentInvoke.Stop();
  if (newEffectInstance) newEffectInstance->Destroy();
  newEffectInstance = nullptr;
  data = nullptr;
  fxTemplate = std::move(effect);
}

const Fx* EffectController::Effect() {
  MakeInstance();
  return data ? &data->fx : nullptr;
}

void EffectController::MakeInstance() {
  if (newEffectInstance || !fxTemplate) return;
  newEffectInstance = &fxTemplate->Make();
  data = newEffectInstance->Get<EffectData>();
}

void EffectController::PlaceInstance() {
  if (!newEffectInstance) return;
  engine::Transform& place = newEffectInstance->transform;
  if (attachPoint && parentToAttachPoint) {
    newEffectInstance->SetParent(attachPoint.Get());
    Inkleaf::TransformExtensions::ResetLocalPosition(place);
  } else if (attachPoint) {
    place.SetPosition(attachPoint->transform.Position());
  }
  if (resetRotation) place.SetLocalRotation({1, 0, 0, 0});
  if (resetScale) place.SetLocalScale({1, 1, 1});
}

void EffectController::Sort() {
  if (sortingMode == EffectSortingMode::Static) return;
  ForEachPart(data, [this](Particles& one) {
    Sort(one);
    for (Particles* other : one.SubEmitters()) Sort(*other);
  });
}
void EffectController::Sort(Particles& particles) const {
  const bool byValue = sortingMode == EffectSortingMode::BasedOnValue;
  particles.sortingLayer = byValue ? sortingLayer : reference->sortingLayer;
  particles.order = byValue ? sortingOrder : reference->order + sortingOrderOffset;
}

void EffectController::SetLayer(int layer) {
  ForEachPart(data, [layer](Particles& one) { one.Object().layer = layer; });
}

void EffectController::SetColor(Color tint) { Tint(tint, kClear); }
void EffectController::Tint(Color first, Color second) {
  ForEachPart(data, [&](Particles& one) {
    if (one.colors.size() < 2) {
      one.colors = {first};
    } else {
      one.colors = {first, second == kClear ? one.colors.back() : second};
    }
  });
}

}  // namespace ZumokoWorld::Core::Effects
