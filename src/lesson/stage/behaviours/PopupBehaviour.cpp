/*
 * Shows an object by stretching it up from zero height and hides it by flattening it again. Each
 * trigger plays one direction and flips `inverse`, so the next trigger plays the other.
 */
#include "lesson/stage/behaviours/PopupBehaviour.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

namespace ZM::LK::Lesson {

using engine::Tween;

void PopupBehaviour::DoInitialize() {
  InteractBehaviourTrigger::DoInitialize();
  // DoMyInteractLogic comes here again on each trigger. A second recording would take the
  // flattened scale for the original.
  if (std::exchange(recorded, true)) return;
  originalScale = GetTransform().LocalScale();
  // Only the height collapses: a scale of (2, 3, 1) hides as (2, 0, 1).
  hideScale = {originalScale.x, 0, originalScale.z};
  GetTransform().SetLocalScale(hideScale);
}

void PopupBehaviour::DoMyInteractLogic() {
  DoInitialize();
  const auto finish = engine::Bind(this, &PopupBehaviour::DoMyInteractFinish);
  inverse ? Hide(0, finish) : Show(0, finish);
}

void PopupBehaviour::KillTween() { Tween::KillAll(Object()); }

void PopupBehaviour::Show(double delay, engine::Callback<> callback) {
  KillTween();
  // Set at the start rather than on arrival, so a trigger during the animation already turns it
  // round.
  inverse = true;
  Tween::Scale(Object(), originalScale, 1)
      .Ease(engine::Ease::OutElastic)
      .Delay(delay)
      .OnDone(std::move(callback))
      .BoundTo(*this);
}

void PopupBehaviour::Hide(double delay, engine::Callback<> callback) {
  KillTween();
  inverse = false;
  Tween::Scale(Object(), hideScale, 0.5)
      .Ease(engine::Ease::InBack)
      .Delay(delay)
      .OnDone(std::move(callback))
      .BoundTo(*this);
}

}  // namespace ZM::LK::Lesson
