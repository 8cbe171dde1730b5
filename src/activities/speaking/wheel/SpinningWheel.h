#pragma once

#include "engine/scene/Component.h"
#include "input/ZMTouch.h"

namespace Inkleaf {

enum class TurnTableState { Disable, Prepare, Revert, SpringBack, Touching, SuccessTurning };

/// Lets its object follow a finger around its middle. Flung, it runs out in three seconds; let go slowly, it swings
/// back to where it was.
class SpinningWheel : public engine::Component {
 public:
  static constexpr float runOutSeconds = 3;  // from the end of a fling to standing still

  float minTheta = 2;          // a fling is faster than so many degrees in a sixtieth of a second
  float liftSeconds = 0;       // a finger may rest for this long before it is lifted, and still fling
  bool stopsOnMiddle = false;  // of a sector, so that nobody doubts which one is meant

  int sectorCount = 4;
  engine::Event<TurnTableState> onStateChanged;

  TurnTableState State() const { return curState; }
  /// It waits for a finger, and is disabled again when it has run out.
  void Prepare() { SetState(TurnTableState::Prepare); }
  /// Disabled and upright.
  void Reset();

  /// The index of the sector at the top, counted clockwise, for an angle from 0 to 360.
  static int SectorAt(float angle, int count);

  void OnTouchDown(ZMTouch& touch);
  void OnTouching(ZMTouch& touch);
  void OnTouchUp(ZMTouch& touch);
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void SetState(TurnTableState state);
  glm::vec2 FromMiddle(const ZMTouch& touch) const;
  engine::Routine RunOut();
  engine::Routine SwingBack();

  TurnTableState curState = TurnTableState::Disable;
  int fingerId = 0;
  glm::vec2 lastTouch{0};
  double lastMoved = 0;
  float speed = 0;  // degrees a second, against the clock
  engine::RoutineHandle moving;
};
ENGINE_DESCRIBE(SpinningWheel, (engine::Component), (minTheta, liftSeconds, stopsOnMiddle))

}  // namespace Inkleaf
