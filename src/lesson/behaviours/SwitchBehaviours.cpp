#include "lesson/behaviours/SwitchBehaviours.h"

#include "engine/scene/SceneObject.h"
#include "lesson/props/tweens/InteractTweener.h"

#include <algorithm>

namespace ZM::LK::Lesson {
namespace {

void Switch(engine::Component& component, EnableType type) {
  component.SetEnabled(type == EnableType::Toggle ? !component.IsEnabled() : type == EnableType::Enable);
}

}  // namespace

void SwitchBehaviour::DoMyInteractLogic() {
  Apply();
  if (duration <= 0) return DoMyInteractFinish();
  CancelCalls();
  CallAfter(duration, engine::Bind(this, [this] {
              Apply();
              DoMyInteractFinish();
            }));
}

void ActiveBehaviour::Apply() {
  const auto apply = [this](engine::SceneObject& object) {
    const bool on = activeType == ActiveType::Toggle ? !object.IsActive() : activeType == ActiveType::Active;
    if (!fades) return object.SetActive(on);
    on ? Utils::InteractTweener::FadeIn(object) : Utils::InteractTweener::FadeOut(object);
  };
  if (visuals.empty()) return apply(Object());
  for (const auto& visual : visuals) {
    if (visual) apply(*visual);
  }
}

void EnableMultiBehaviour::Apply() {
  for (const auto& target : targetBehaviourArr) {
    if (target) Switch(*target, enableType);
  }
}

void EnableBehaviour::Apply() {
  if (targetBehaviour) Switch(*targetBehaviour, enableType);
  EnableMultiBehaviour::Apply();
}

void HideObjectBehavior::OnStarted() {
  if (hideOnStart) HideAll();
}

void HideObjectBehavior::DoMyInteractLogic() {
  HideAll();
  DoMyInteractFinish();
}

void HideObjectBehavior::HideAll() {
  (fromSceneNode ? *fromSceneNode : Object()).ForEach([this](engine::SceneObject& object) {
    if (std::ranges::find(hidingNames, object.Name()) != hidingNames.end()) object.SetActive(false);
  });
}

}  // namespace ZM::LK::Lesson
