#pragma once

#include "engine/fields/WiredEvent.h"
#include "engine/ui/Control.h"

namespace engine {

/// { "Button": { "onClick": "Door:Open" } }
class Button : public Control {
 public:
  WiredEvent<> onClick;

  /// Clicks the button as a finger would. Does nothing while the button isn't interactable.
  void Click();
  void Submit() override { Click(); }
  void OnClicked(const Pointer&) override { Click(); }
};
ENGINE_DESCRIBE(Button, (Control), (onClick, Click))

}  // namespace engine
