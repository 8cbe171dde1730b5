#pragma once

#include "engine/scene/Component.h"
#include "lesson/stage/hints/NextMove.h"

namespace Inkleaf {

class TeachHintBehavior;

/// Shows a child the next move with the stage's finger, which follows an object that moves.
class MovePointer {
 public:
  engine::Ref<TeachHintBehavior> finger;

  /// Does nothing if the move is already shown.
  void Show(const ZM::LK::Core::NextMove& move);
  void Hide();
  /// Call it once a frame.
  void Update();

  bool IsShown() const { return shown.has_value(); }
  bool ShowsTap() const { return shown && IsTap(shown->gesture); }
  /// Whether the finger has been there for long enough to show its gesture once.
  bool WasSeen() const;
  /// Whether the child touches the object that the finger shows to be tapped.
  bool IsFollowed() const;

 private:
  std::optional<glm::vec3> PlaceOfThing() const;

  std::optional<ZM::LK::Core::NextMove> shown;
  glm::vec3 thingPlace{0};  // world position of the object to tap in the last frame
  float seconds = 0;        // for which the finger has been shown
};

}  // namespace Inkleaf
