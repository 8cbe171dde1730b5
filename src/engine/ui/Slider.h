#pragma once

#include "engine/fields/WiredEvent.h"
#include "engine/ui/Control.h"
#include "engine/ui/Rectangle.h"

namespace engine {

/// Selects a number by dragging. `filled` reaches from the minimum to the value, where `handle` is.
class Slider : public Control, public TakesDrags {
 public:
  float value = 0;
  float from = 0, to = 1;
  bool whole = false;  // only whole numbers
  bool upright = false;
  Ref<Rectangle> filled, handle;
  WiredEvent<float> onChanged;    // only when it really changes
  WiredEvent<> onBegun, onEnded;  // a finger takes it, and lets it go

  float Value() const { return value; }
  void SetValue(float number);
  void SetValueQuietly(float number);
  /// The position of the value between `from` and `to`, from 0 to 1.
  float Part() const;
  void SetPart(float part) { SetValue(from + (to - from) * part); }

  float DragThreshold() const override { return 0; }
  void OnPressed(const Pointer& pointer) override;
  void OnDragged(const Pointer& pointer) override;
  void OnReleased(const Pointer& pointer) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  float PartAt(const Pointer& pointer) const;
  void Show();

  bool held = false;
  float grip = 0;  // where the finger took the handle
  float shown = -1;
};
ENGINE_DESCRIBE(Slider, (Control),
                (value, from, to, whole, upright, filled, handle, onChanged, onBegun, onEnded, SetValue))

}  // namespace engine
