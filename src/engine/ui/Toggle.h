#pragma once

#include "engine/fields/WiredEvent.h"
#include "engine/stage/Graphic.h"
#include "engine/ui/Control.h"
#include "engine/ui/Rectangle.h"

namespace engine {

class ToggleGroup;

/// A switch or a tick. `mark` appears while it is on, and `knob` slides from the left to the right.
class Toggle : public Control {
 public:
  bool on = false;
  Ref<SceneObject> mark;
  Ref<Rectangle> knob;
  Ref<ToggleGroup> group;      // default: the nearest one above
  WiredEvent<bool> onChanged;  // only when it really changes

  bool IsOn() const { return on; }
  void SetOn(bool value);
  void SetOnQuietly(bool value);
  void Submit() override;
  void OnClicked(const Pointer&) override { Submit(); }

  void OnEnabled() override;
  void OnFrame() override;

  ToggleGroup* Group() const;

 private:
  void Show(float part);

  float shown = -1;  // how far it looks switched on, from 0 to 1
};
ENGINE_DESCRIBE(Toggle, (Control), (on, mark, knob, group, onChanged, SetOn))

}  // namespace engine
