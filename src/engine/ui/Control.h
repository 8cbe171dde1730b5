#pragma once

#include "engine/base/Color.h"
#include "engine/stage/Groups.h"
#include "engine/ui/Pointer.h"

#include <glm/mat4x4.hpp>

namespace engine {

/// The colour with which a control and everything on it is multiplied in each state.
struct StateColors {
  Color normal, highlighted, pressed{0.94f, 0.94f, 0.94f}, selected, disabled{1, 1, 1, 0.45f};
  float strength = 1;  // multiplies them all
  float fade = 0.1f;   // seconds from one to the next
};
ENGINE_DESCRIBE(StateColors, (), (normal, highlighted, pressed, selected, disabled, strength, fade))

/// The base of all controls: it shows its state by a colour, and shrinks a little while it is pressed.
class Control : public StageGroup, public TakesPresses, public TakesHovers {
 public:
  enum class State { Normal, Highlighted, Pressed, Selected, Disabled };

  bool interactable = true;
  StateColors colors;
  bool springy = true;

  /// Whether it and all Fades above it are enabled.
  bool IsInteractable() const;
  void SetInteractable(bool on) { interactable = on; }
  State CurrentState() const;
  /// Activated by the return key or by code: a click, a switch, the focus.
  virtual void Submit() {}

  /// How far it is pressed down, from 0 to 1; a spring carries it a little beyond.
  float Depth() const { return depth; }
  Color Shade() const { return shade; }
  /// While it is pressed: how its graphics are transformed in the world, and how far the objects on it move.
  glm::mat4 Motion() const;
  glm::vec2 FaceOffset() const;

  void AddTo(Groups& groups) const override { groups.control = this; }
  void OnPressed(const Pointer&) override { pressed = true; }
  void OnReleased(const Pointer&) override { pressed = false; }
  void OnEntered(const Pointer&) override { ++over; }
  void OnLeft(const Pointer&) override { over = over > 0 ? over - 1 : 0; }
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  virtual bool IsSelected() const { return false; }

 private:
  Color Target() const;

  bool pressed = false;
  int over = 0;
  float depth = 0, speed = 0;
  Color shade;
};
ENGINE_DESCRIBE(Control, (Component), (interactable, colors, springy, SetInteractable))

}  // namespace engine
