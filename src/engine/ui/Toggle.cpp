#include "engine/ui/Toggle.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/ToggleGroup.h"

#include <algorithm>

namespace engine {

ToggleGroup* Toggle::Group() const { return group ? group.Get() : Object().GetAbove<ToggleGroup>(); }

void Toggle::SetOn(bool value) {
  if (on == value) return;
  SetOnQuietly(value);
  onChanged(value);
}

void Toggle::SetOnQuietly(bool value) {
  on = value;
  const ToggleGroup* all = on ? Group() : nullptr;
  if (!all) return;
  for (Toggle* other : all->Toggles()) {
    if (other != this) other->SetOn(false);
  }
}

void Toggle::Submit() {
  if (!IsInteractable()) return;
  const ToggleGroup* all = Group();
  if (on && all && !all->allowNone) return;
  SetOn(!on);
}

void Toggle::OnEnabled() {
  Control::OnEnabled();
  Show(on ? 1 : 0);
}

void Toggle::OnFrame() {
  Control::OnFrame();
  const float aim = on ? 1 : 0;
  if (shown == aim) return;
  constexpr float kSeconds = 0.15f;
  const float step = Time::UnscaledDelta() / kSeconds;
  Show(shown < aim ? std::min(shown + step, aim) : std::max(shown - step, aim));
}

void Toggle::Show(float part) {
  shown = part;
  const float soft = part * part * (3 - 2 * part);
  if (knob) knob->SetAnchor(Anchor::At({soft, 0.5f}));
  if (!mark) return;
  mark->SetActive(part > 0);
  for (Tinted* tinted : mark->GetAll<Tinted>()) tinted->SetTint(tinted->Tint().WithAlpha(soft));
}

}  // namespace engine
