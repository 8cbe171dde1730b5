#include "lesson/touch/SvgButton.h"

#include "engine/scene/SceneObject.h"

namespace Inkleaf {

void SvgButton::OnCreated() {
  Object().Need<ZM::LK::Core::TapChecker>().OnTap.Add(this, [this](const auto&) { OnTap(); });
  UpdateOrgScale();
}

void SvgButton::UpdateOrgScale() { orgScale = Object().transform.LocalScale(); }

void SvgButton::TryKillTweens() {
  tween.Complete();  // so that a shaken button is back in its place
  Object().transform.SetLocalScale(orgScale);
}

void SvgButton::OnTap() {
  TryKillTweens();
  if (tapTween == eTapTween::Scale) {
    tween = engine::Tween::Scale(Object(), orgScale * 1.1f, 0.1)
                .Ease(engine::Ease::Linear)
                .Loops(2, engine::Loop::BackAndForth);
  } else if (tapTween == eTapTween::Shake) {
    tween = engine::Tween::ShakePosition(Object(), glm::vec3(0.1f), 0.5);
  }
  eventTrigger();
}

}  // namespace Inkleaf
