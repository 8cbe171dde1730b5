#pragma once

#include "common/effects/EffectData.h"
#include "common/invokables/Invokable.h"
#include "engine/assets/Template.h"

namespace ZumokoWorld::Core::Effects {

enum class EffectSortingMode { BasedOnValue, BasedOnRenderer, Static };
ENGINE_DESCRIBE_ENUM(EffectSortingMode, BasedOnValue, BasedOnRenderer, Static)

/// Plays a particle effect at an object, at once or after a delay, with its own colour and drawing order. The effect is
/// created once and then used again.
class EffectController : public Playables::ComponentUtils::Invokables::ColorReceiver {
 public:
  engine::Asset<engine::Template> fxTemplate;  // its root has an EffectData
  float delay = 0;                             // in seconds, used when it is invoked
  bool playOnAwake = false;

  // The position of the effect.
  engine::Ref<engine::SceneObject> attachPoint;
  bool parentToAttachPoint = true;
  bool resetRotation = true, resetScale = true;

  // The drawing order of the effect.
  EffectSortingMode sortingMode = EffectSortingMode::BasedOnValue;
  std::string sortingLayer;
  int sortingOrder = 0;
  engine::Ref<engine::Graphic> reference;  // for BasedOnRenderer
  int sortingOrderOffset = 0;              // from the reference

  // Transparent colours leave the template's colours unchanged.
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
  /// The parts of the effect, which is created if necessary; null without a template.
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
  /// If the second colour is transparent, the particles keep their last colour.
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
