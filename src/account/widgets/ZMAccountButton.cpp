#include "account/widgets/ZMAccountButton.h"

namespace ZM::Account {

void ButtonPressedEffect::Capture() {
  defaultColor = targetGraphic->Tint();
  defaultScale = glm::vec2(targetGraphic->GetTransform().LocalScale());
}

void ButtonPressedEffect::Show(engine::Color color, glm::vec2 scale) const {
  targetGraphic->SetTint(color);
  targetGraphic->GetTransform().SetLocalScale({scale, 1});
}

void ButtonPressedEffect::UpdateColors(engine::Color newDefault, engine::Color newPressed) {
  targetGraphic->SetTint(newDefault);
  defaultColor = newDefault;
  pressedColor = newPressed;
}

void ZMAccountButton::Initialize() {
  if (buttonPressedEffects.empty()) return;
  Control().springy = false;
  Control().colors = {.pressed = {}, .disabled = {}};
  for (ButtonPressedEffect& effect : buttonPressedEffects) effect.Capture();
}

void ZMAccountButton::AddOnClickListener(engine::Callback<> listener) { Control().onClick.Add(std::move(listener)); }

void ZMAccountButton::ToggleInteractable(bool isOn) {
  Control().SetInteractable(isOn);
  if (isOn) {
    ShowDefaultColors();
  } else {
    ShowDisabledColors();
  }
}

void ZMAccountButton::ShowDefaultColors() {
  looksDisabled = false;
  for (const ButtonPressedEffect& effect : buttonPressedEffects) effect.Show(effect.defaultColor, effect.defaultScale);
}
void ZMAccountButton::ShowPressedColors() {
  for (const ButtonPressedEffect& effect : buttonPressedEffects) effect.Show(effect.pressedColor, effect.pressedScale);
}
void ZMAccountButton::ShowDisabledColors() {
  looksDisabled = true;
  for (const ButtonPressedEffect& effect : buttonPressedEffects) effect.Show(effect.disabledColor, effect.defaultScale);
}

void ZMAccountButton::OnPressed(const engine::Pointer&) {
  if (Control().IsInteractable()) ShowPressedColors();
}
void ZMAccountButton::OnReleased(const engine::Pointer&) {
  if (Control().IsInteractable()) ShowDefaultColors();
}
void ZMAccountButton::OnFrame() {
  if (Control().interactable == looksDisabled) ToggleInteractable(Control().interactable);
}

}  // namespace ZM::Account
