#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"

namespace engine {

/// Raises events for touches on its object, for code that adds reactions to an existing object. It handles only
/// events with a subscriber; others are passed on to its parents.
class PointerEvents : public Component, public TakesPresses, public TakesDrags, public TakesHovers {
 public:
  using Handlers = Event<const Pointer&>;
  Handlers onPressed, onReleased, onClicked, onDragBegun, onDragged, onDragEnded, onEntered, onLeft;

  bool WantsPresses() const override {
    return onPressed.HasHandlers() || onReleased.HasHandlers() || onClicked.HasHandlers();
  }
  bool WantsDrags() const override {
    return onDragBegun.HasHandlers() || onDragged.HasHandlers() || onDragEnded.HasHandlers();
  }
  void OnPressed(const Pointer& pointer) override { onPressed(pointer); }
  void OnReleased(const Pointer& pointer) override { onReleased(pointer); }
  void OnClicked(const Pointer& pointer) override { onClicked(pointer); }
  void OnDragBegun(const Pointer& pointer) override { onDragBegun(pointer); }
  void OnDragged(const Pointer& pointer) override { onDragged(pointer); }
  void OnDragEnded(const Pointer& pointer) override { onDragEnded(pointer); }
  void OnEntered(const Pointer& pointer) override { onEntered(pointer); }
  void OnLeft(const Pointer& pointer) override { onLeft(pointer); }
};
ENGINE_DESCRIBE(PointerEvents, (Component), ())

}  // namespace engine
