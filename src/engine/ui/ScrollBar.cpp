#include "engine/ui/ScrollBar.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <utility>

namespace engine {

void ScrollBar::SetValue(float part) {
  part = std::clamp(part, 0.f, 1.f);
  if (value == part) return;
  value = part;
  onChanged(value);
}

float ScrollBar::PartAt(const Pointer& pointer) const { return pointer.PartOf(Rectangle::Of(*this), upright ? 1 : 0); }

void ScrollBar::OnPressed(const Pointer& pointer) {
  if (!IsInteractable()) return;
  const float room = 1 - size, at = PartAt(pointer), low = value * room;
  // What is drawn on the handle may be longer than it.
  const bool isOnPicture = handle && pointer.pressed && pointer.pressed->IsUnder(handle->Object());
  const bool isOnHandle = isOnPicture || (at >= low && at <= low + size);
  if (onlyByHandle && !isOnHandle) return;
  Control::OnPressed(pointer);
  onBegun();
  grip = isOnHandle ? low - at : -size / 2;  // a finger beside the handle takes it at its centre
  if (room > 0) SetValue((at + *grip) / room);
}
void ScrollBar::OnDragged(const Pointer& pointer) {
  if (grip && IsInteractable() && size < 1) SetValue((PartAt(pointer) + *grip) / (1 - size));
}
void ScrollBar::OnReleased(const Pointer& pointer) {
  if (!std::exchange(grip, {})) return;
  Control::OnReleased(pointer);
  onEnded();
}

void ScrollBar::OnEnabled() {
  Control::OnEnabled();
  Show();
}
void ScrollBar::OnFrame() {
  Control::OnFrame();
  if (shownValue != value || shownSize != size) Show();
}

void ScrollBar::Show() {
  shownValue = value, shownSize = size;
  if (!handle) return;
  const float share = std::clamp(size, 0.f, 1.f), low = value * (1 - share);
  handle->SetAnchor(upright ? Anchor{{0, low}, {1, low + share}} : Anchor{{low, 0}, {low + share, 1}});
}

}  // namespace engine
