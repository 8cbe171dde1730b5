#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// Asks how old the child is, and leads to the schedule of lessons.
struct LKAgeSelectPopup {
  static void ShowPopup(std::string accessPoint);
  static engine::Event<bool>& OnPopupButtonTap();
};

/// One of its choices, beside a Toggle.
class LKToggleAgeSelectButton : public engine::Component {
 public:
  std::string ageLevel;  // by name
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
