#pragma once

#include "framework/testmode/ZMBaseTestModeButton.h"

namespace ZM::Base {

/// Shows a choice on its own button, which unfolds the others below it.
class ZMBaseTestModeSelector : public engine::Component {
 public:
  std::string caption;  // "Tier:"
  engine::Ref<ZMBaseTestModeButton> selectorButton;
  std::vector<engine::Ref<ZMBaseTestModeButton>> options;  // in the order of the enumeration that is chosen from
  std::vector<engine::Ref<engine::SceneObject>> flags;     // one an option, in place of its text on the selector

  /// Raised when another option was chosen and the list has closed.
  engine::Event<int> OnSelected;

  void Initialize();
  void ShowSelected(int option);

  void OnDisabled() override;

 private:
  void ToggleOptions();
  void Choose(int option);
  engine::Routine AnimateOptions(bool show, int thenSelected);

  engine::RoutineHandle animation;
  bool areOptionsVisible = false;
  int selected = 0;
};
ENGINE_DESCRIBE(ZMBaseTestModeSelector, (engine::Component), (caption, selectorButton, options, flags))

}  // namespace ZM::Base
