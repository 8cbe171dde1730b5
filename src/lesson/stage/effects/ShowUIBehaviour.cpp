#include "lesson/stage/effects/ShowUIBehaviour.h"

#include "engine/fields/Enum.h"
#include "engine/stage/Camera.h"

namespace ZM::LK::Core {

using engine::Ease;
using engine::Tween;

void ShowUIBehaviour::OnCreated() {
  if (const engine::Camera* camera = engine::Camera::Main()) screenHeight = camera->HalfView().y;
  for (const auto& visual : uiVisuals) {
    engine::Transform& place = visual->transform;
    originals.push_back(type == Type::Move ? place.LocalPosition() : place.LocalScale());
    if (action != Action::Show) continue;
    if (type == Type::Move) {
      place.SetLocalPosition(Hidden(originals.back()));
    } else {
      place.SetLocalScale(glm::vec3(0));
    }
  }
}

glm::vec3 ShowUIBehaviour::Hidden(glm::vec3 shown) const {
  return {shown.x, (shown.y < 0 ? -2 : 2) * screenHeight - shown.y, shown.z};
}

void ShowUIBehaviour::OnStart(const std::string& eventName, const std::string& eventParam) {
  action = engine::EnumFromName<Action>(eventParam, engine::Letters::AnyCase).value_or(action);
  InteractBehaviourTrigger::OnStart(eventName, eventParam);
}

void ShowUIBehaviour::DoMyInteractLogic() {
  const bool show = action == Action::Show;
  action = show ? Action::Hide : Action::Show;
  FinishAfter(Toggle(show));
}

void ShowUIBehaviour::ToggleUI(bool show, engine::Callback<> callback) {
  const Tween last = Toggle(show);
  if (last) {
    last.OnDone(std::move(callback));
  } else {
    callback();
  }
}

Tween ShowUIBehaviour::Toggle(bool show) {
  Tween last;
  for (std::size_t i = 0; i < originals.size(); ++i) {
    engine::SceneObject& visual = *uiVisuals.at(i);
    Tween::KillAll(visual);
    if (type == Type::Move) {
      if (show) visual.SetActive(true);
      last = Tween::MoveLocal(visual, show ? originals[i] : Hidden(originals[i]), 0.25)
                 .Ease(show ? Ease::OutQuad : Ease::InQuad);
    } else {
      last = show ? Tween::Scale(visual, originals[i], 0.5).Ease(Ease::OutBounce)
                  : Tween::Scale(visual, 0.f, 0.3).Ease(Ease::InQuad);
    }
    last.Delay(0.2 * static_cast<double>(i));
  }
  return last;
}

}  // namespace ZM::LK::Core
