#include "engine/ui/Slider.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>

namespace engine {

float Slider::Part() const { return to == from ? 0 : std::clamp((value - from) / (to - from), 0.f, 1.f); }

void Slider::SetValue(float number) {
  const float before = value;
  SetValueQuietly(number);
  if (value != before) onChanged(value);
}

void Slider::SetValueQuietly(float number) {
  if (whole) number = std::round(number);
  value = std::clamp(number, std::min(from, to), std::max(from, to));
}

float Slider::PartAt(const Pointer& pointer) const {
  // The range of the handle's centre. The handle's parent may be narrower than the slider.
  const SceneObject* parent = handle ? handle->Object().Parent() : nullptr;
  const Rectangle* track = parent ? parent->Get<Rectangle>() : nullptr;
  return pointer.PartOf(track ? *track : Rectangle::Of(*this), upright ? 1 : 0);
}

void Slider::OnPressed(const Pointer& pointer) {
  if (!IsInteractable()) return;
  Control::OnPressed(pointer);
  held = true;
  onBegun();
  // The handle must not jump when a finger takes it at its edge.
  const bool onHandle = handle && handle->LocalBox().Contains(pointer.In(*handle));
  grip = onHandle ? Part() - PartAt(pointer) : 0;
  SetPart(PartAt(pointer) + grip);
}
void Slider::OnDragged(const Pointer& pointer) {
  if (held) SetPart(PartAt(pointer) + grip);
}
void Slider::OnReleased(const Pointer& pointer) {
  Control::OnReleased(pointer);
  if (std::exchange(held, false)) onEnded();
}

void Slider::OnEnabled() {
  Control::OnEnabled();
  Show();
}
void Slider::OnFrame() {
  Control::OnFrame();
  if (shown != Part()) Show();
}

void Slider::Show() {
  shown = Part();
  if (filled) filled->SetAnchor(upright ? Anchor{{0, 0}, {1, shown}} : Anchor{{0, 0}, {shown, 1}});
  if (handle) handle->SetAnchor(Anchor::At(upright ? glm::vec2(0.5f, shown) : glm::vec2(shown, 0.5f)));
}

}  // namespace engine
