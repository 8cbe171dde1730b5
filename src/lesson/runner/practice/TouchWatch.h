#pragma once

namespace Inkleaf {

/// Tells a hand that moves something from one that taps, and from one that only rests on the screen.
class TouchWatch {
 public:
  /// Call it once a frame.
  void Update();

  bool IsTouching() const { return touches; }
  bool IsMoving() const;
  bool IsResting() const;

 private:
  bool touches = false, hasMoved = false;
  float still = 0, way = 0;  // seconds for which the fingers have hardly moved, and how far they have moved meanwhile
};

}  // namespace Inkleaf
