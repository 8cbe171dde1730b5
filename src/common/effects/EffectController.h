#pragma once

#include "common/effects/EffectData.h"
#include "common/invokables/Invokable.h"
#include "engine/assets/Template.h"

namespace ZumokoWorld::Core::Effects {

enum class EffectSortingMode { BasedOnValue, BasedOnRenderer, Static };
ENGINE_DESCRIBE_ENUM(EffectSortingMode, BasedOnValue, BasedOnRenderer, Static)

/// Plays an effect at a point: tinted, in its place of the drawing order, now or later. It keeps what it has made and
/// uses it again.
class EffectController : public Playables::ComponentUtils::Invokables::ColorReceiver {
 public:
  engine::Asset<engine::Template> fxTemplate;  // has an EffectData at its top
  float delay = 0;                             // when it is invoked
  bool playOnAwake = false;

  // Where it is put.
  engine::Ref<engine::SceneObject> attachPoint;
  bool parentToAttachPoint = true;
  bool resetRotation = true, resetScale = true;

  // What it lies in front of.
  EffectSortingMode sortingMode = EffectSortingMode::BasedOnValue;
  std::string sortingLayer;
  int sortingOrder = 0;
  engine::Ref<engine::Graphic> reference;  // for BasedOnRenderer
  int sortingOrderOffset = 0;              // from the reference

  // Clear ones leave it to the template.
  engine::Color color{0, 0, 0, 0}, secondColor{0, 0, 0, 0};

  void Play(float after);
  void Play(int layer, float after);
  void Play(engine::Color tint, float after);
  void Play(engine::Asset<engine::Template> effect, float after);
  void Stop();
  bool IsPlaying() const;
  virtual void PlayEffect();

  void SetEffectTemplate(engine::Asset<engine::Template> effect);
  void SetLayer(int layer);
  void SetColor(engine::Color tint);
  void ResetAttachPoint(engine::SceneObject* point) { attachPoint = point; }
  /// That of the instance, which is made where there is none; none without a template.
  const Fx* Effect();

  void InvokeAction() override { Play(delay); }
  void ReceiveColor(engine::Color received) override { color = received; }
  void ReceiveSecondColor(engine::Color received) override { secondColor = received; }

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void MakeInstance();
  void PlaceInstance();
  void Sort();
  void Sort(engine::Particles& particles) const;
  /// A clear second colour keeps the last one that the particles have.
  void Tint(engine::Color first, engine::Color second);

  engine::Ref<engine::SceneObject> newEffectInstance;
  engine::Ref<EffectData> data;
  std::vector<engine::Ref<EffectTrigger>> optionalTriggers;
  bool triggerEnabled = false;
  engine::RoutineHandle currentInvoke;
};
ENGINE_DESCRIBE(EffectController, (Playables::ComponentUtils::Invokables::ColorReceiver),
                (fxTemplate, delay, playOnAwake, attachPoint, parentToAttachPoint, resetRotation, resetScale,
                 sortingMode, sortingLayer, sortingOrder, reference, sortingOrderOffset, color, secondColor, Stop))

}  // namespace ZumokoWorld::Core::Effects
