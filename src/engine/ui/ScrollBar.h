#pragma once

#include "engine/fields/WiredEvent.h"
#include "engine/ui/Control.h"
#include "engine/ui/Rectangle.h"

#include <optional>

namespace engine {

/// Shows which part of a long content is visible, and scrolls it.
class ScrollBar : public Control, public TakesDrags {
 public:
  float value = 0;    // the position of the visible part, from 0 at the left or lower end to 1
  float size = 0.2f;  // the size of the visible part, as a share of the whole
  bool upright = true;
  bool onlyByHandle = false;  // a finger beside the handle doesn't move it
  Ref<Rectangle> handle;
  WiredEvent<float> onChanged;    // only when the value really changes
  WiredEvent<> onBegun, onEnded;  // a finger takes it, and lets it go

  void SetValue(float part);
  void SetSize(float share) { size = share; }

  float DragThreshold() const override { return 0; }
  void OnPressed(const Pointer& pointer) override;
  void OnDragged(const Pointer& pointer) override;
  void OnReleased(const Pointer& pointer) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  float PartAt(const Pointer& pointer) const;
  void Show();

  std::optional<float> grip;  // from the finger to the handle's lower end, while it is held
  float shownValue = -1, shownSize = -1;
};
ENGINE_DESCRIBE(ScrollBar, (Control),
                (value, size, upright, onlyByHandle, handle, onChanged, onBegun, onEnded, SetValue))

}  // namespace engine
