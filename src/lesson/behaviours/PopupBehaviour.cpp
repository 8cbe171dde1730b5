#include "lesson/behaviours/PopupBehaviour.h"

#include "engine/scene/SceneObject.h"

namespace ZM::LK::Lesson {

using engine::Tween;

void PopupBehaviour::DoInitialize() {
  InteractBehaviourTrigger::DoInitialize();
  if (std::exchange(recorded, true)) return;
  originalScale = GetTransform().LocalScale();
  hideScale = {originalScale.x, 0, originalScale.z};
  GetTransform().SetLocalScale(hideScale);
}

void PopupBehaviour::DoMyInteractLogic() { FinishAfter(inverse ? Hide(0, {}) : Show(0, {})); }

void PopupBehaviour::KillTween() { Tween::KillAll(Object()); }

Tween PopupBehaviour::Show(double delay, engine::Callback<> callback) {
  return Spring(true).Delay(delay).OnDone(std::move(callback));
}
Tween PopupBehaviour::Hide(double delay, engine::Callback<> callback) {
  return Spring(false).Delay(delay).OnDone(std::move(callback));
}

Tween PopupBehaviour::Spring(bool up) {
  DoInitialize();
  KillTween();
  inverse = up;
  const Tween tween = up ? Tween::Scale(Object(), originalScale, 1).Ease(engine::Ease::OutElastic)
                         : Tween::Scale(Object(), hideScale, 0.5).Ease(engine::Ease::InBack);
  return tween.BoundTo(*this);
}

}  // namespace ZM::LK::Lesson
