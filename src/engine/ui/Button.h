#pragma once

#include "engine/fields/WiredEvent.h"
#include "engine/ui/Control.h"

namespace engine {

/// { "Button": { "onClick": "Door:Open" } }
class Button : public Control {
 public:
  WiredEvent<> onClick;

  /// As if a finger had done it: nothing happens while the button can't be used.
  void Click();
  void Submit() override { Click(); }
  void OnClicked(const Pointer&) override { Click(); }
};
ENGINE_DESCRIBE(Button, (Control), (onClick, Click))

}  // namespace engine
