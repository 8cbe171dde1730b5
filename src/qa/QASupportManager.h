#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "lesson/runner/practice/SkipStack.h"

namespace Inkleaf {

/// A handle for dragging the testers' panel.
class QASupportDraggableInterface : public engine::Component, public engine::TakesDrags {
 public:
  engine::Event<glm::vec2> OnInterfaceDrag;  // in pixels

  float DragThreshold() const override { return 0; }
  void OnDragged(const engine::Pointer& pointer) override { OnInterfaceDrag(pointer.delta); }
};
ENGINE_DESCRIBE(QASupportDraggableInterface, (engine::Component), ())

/// A panel for testers over every scene, shown in test mode. Its buttons skip the current task or step (see SkipStack),
/// and its slider speeds up the game.
class QASupportManager : public engine::Component {
 public:
  engine::Ref<engine::Slider> slider;
  engine::Ref<engine::Button> finishButton, nextButton;
  engine::Ref<engine::Rectangle> interfaceContainer;

  /// Creates the panel if there is none.
  static void Instantiate();
  void OnRectChanged() override { Move({}); }

 private:
  void Initialize();
  /// Moves the panel, but never off the screen.
  void Move(glm::vec2 by);
  void LeaveWithTestMode(bool isTestMode);
  void RefreshSkipButtons();
};
ENGINE_DESCRIBE(QASupportManager, (engine::Component), (slider, finishButton, nextButton, interfaceContainer))

}  // namespace Inkleaf
