/*
 * Passes drags on as events and shows or hides a button by its scale. One flag, set at the begin
 * of a drag, gates its later steps, so a drag refused under a maximized console raises no events.
 * The same flag makes DeniesClick refuse clicks during a drag.
 */
#include "framework/testmode/ZMBaseTestModeButton.h"

#include "engine/tween/Tween.h"
#include "framework/testmode/ZMConsole.h"

namespace ZM::Base {

using engine::Ease;
using engine::Pointer;
using engine::Tween;

bool ZMBaseTestModeButton::DeniesClick() const { return isDragged || ZMConsole::IsVisibleAndMaximized(); }

ZMBaseTestModeButtonConfig ZMBaseTestModeButton::GetConfig() const {
  return {Caption().text, Object().Need<engine::Panel>().color};
}

void ZMBaseTestModeButton::ApplyConfig(const ZMBaseTestModeButtonConfig& config) {
  Object().Need<engine::Panel>().color = config.ButtonColor;
  Caption().SetText(config.ButtonText);
}

void ZMBaseTestModeButton::ToggleButtonInstantly(bool shown) {
  // A tween still running would overwrite the scale set here.
  Tween::KillAll(Object());
  GetTransform().SetLocalScale(glm::vec3(shown ? 1.f : 0.f));
}

void ZMBaseTestModeButton::AnimateButton(bool animateIn, double duration) {
  Tween::KillAll(Object());
  Tween::Scale(Object(), animateIn ? 1 : 0, duration).Ease(animateIn ? Ease::OutBack : Ease::InSine);
}

void ZMBaseTestModeButton::OnDragBegun(const Pointer& pointer) {
  if (ZMConsole::IsVisibleAndMaximized()) return;
  isDragged = true;
  OnButtonBeginDrag(pointer);
}

void ZMBaseTestModeButton::OnDragged(const Pointer& pointer) {
  if (isDragged) OnButtonDrag(pointer);
}

void ZMBaseTestModeButton::OnDragEnded(const Pointer& pointer) {
  // The flag is cleared before the event, so handlers already see the button as not dragged.
  if (std::exchange(isDragged, false)) OnButtonEndDrag(pointer);
}

void ZMBaseTestModeButton::OnDisabled() {
  Button::OnDisabled();
  isDragged = false;
}

}  // namespace ZM::Base
