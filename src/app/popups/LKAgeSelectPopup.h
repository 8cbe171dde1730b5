#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// Asks for the child's age, and then opens the start page.
struct LKAgeSelectPopup {
  static void ShowPopup(std::string accessPoint);
  static engine::Event<bool>& OnPopupButtonTap();
};

/// An age to choose, on the same object as a Toggle.
class LKToggleAgeSelectButton : public engine::Component {
 public:
  std::string ageLevel;  // the name of an AgeLevel
  engine::Ref<engine::SceneObject> selected;
  engine::Ref<engine::Text> text;
  engine::Color selectedTextColor, unselectedTextColor;
  engine::Ref<engine::Button> nextStepButton;

  void OnCreated() override;

 private:
  void OnValueChanged(bool isOn);
};
ENGINE_DESCRIBE(LKToggleAgeSelectButton, (engine::Component),
                (ageLevel, selected, text, selectedTextColor, unselectedTextColor, nextStepButton))

}  // namespace Inkleaf
