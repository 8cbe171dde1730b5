#pragma once

#include "engine/stage/Graphic.h"
#include "engine/ui/Button.h"

#include <vector>

namespace ZM::Account {

/// How a press changes one picture of a button.
struct ButtonPressedEffect {
  engine::Ref<engine::Graphic> targetGraphic;
  engine::Color pressedColor, disabledColor;
  glm::vec2 pressedScale{1};

  void UpdateColors(engine::Color newDefault, engine::Color newPressed);
  void Capture();
  void Show(engine::Color color, glm::vec2 scale) const;

  engine::Color defaultColor;  // both as they were found
  glm::vec2 defaultScale{1};
};
ENGINE_DESCRIBE(ButtonPressedEffect, (), (targetGraphic, pressedColor, disabledColor, pressedScale))

/// For a Button on the same object that shows a press in a special way. Other buttons don't need this component.
class ZMAccountButton : public engine::Component, public engine::TakesPresses {
 public:
  std::vector<ButtonPressedEffect> buttonPressedEffects;

  virtual void Initialize();
  void AddOnClickListener(engine::Callback<> listener);
  void ToggleInteractable(bool isOn);
  void ShowDefaultColors();
  void ShowPressedColors();
  void ShowDisabledColors();
  void ResetButton() { ShowDefaultColors(); }

  void OnPressed(const engine::Pointer&) override;
  void OnReleased(const engine::Pointer&) override;
  void OnFrame() override;  // follows the Button, whoever disables it

 private:
  engine::Button& Control() const { return Object().Need<engine::Button>(); }

  bool looksDisabled = false;
};
ENGINE_DESCRIBE(ZMAccountButton, (engine::Component), (buttonPressedEffects))

}  // namespace ZM::Account
