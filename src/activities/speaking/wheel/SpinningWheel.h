#pragma once

#include "engine/scene/Component.h"
#include "engine/stage/Groups.h"
#include "input/ZMTouch.h"

namespace Inkleaf {

enum class TurnTableState { Disable, Prepare, Revert, SpringBack, Touching, SuccessTurning };

/// A wheel that follows a finger around its middle. If it is released at speed, it spins on for three seconds. If it is
/// released slowly, or was hardly turned, it swings back upright.
class SpinningWheel : public engine::Component {
 public:
  static constexpr float runOutSeconds = 3;  // from the release until it stands still

  float minTheta = 2;          // degrees in a sixtieth of a second; it spins on if it was faster
  float liftSeconds = 0.8f;    // a hand slows down before it lifts: the speed that counts fades in this time
  bool stopsOnMiddle = false;  // stops in the middle of a sector, so that it is clear which one is meant

  int sectorCount = 4;
  engine::Ref<engine::Fade> sectors;  // around all of them; optional
  engine::Event<TurnTableState> onStateChanged;

  TurnTableState State() const { return curState; }
  /// Lets a finger turn the wheel. After a spin the wheel is disabled again.
  void Prepare() { SetState(TurnTableState::Prepare); }
  /// Disables the wheel, and turns it upright.
  void Reset();

  /// The index of the sector at the top, counted clockwise, for an angle from 0 to 360.
  static int SectorAt(float angle, int count);

  void OnTouchDown(ZMTouch& touch);
  void OnTouching(ZMTouch& touch);
  void OnTouchUp(ZMTouch& touch);
  void OnEnabled() override;
  void OnDisabled() override;
  void OnLateFrame() override;

 private:
  void SetState(TurnTableState state);
  glm::vec2 FromMiddle(const ZMTouch& touch) const;
  engine::Routine RunOut();
  engine::Routine SwingBack();

  TurnTableState curState = TurnTableState::Disable;
  int fingerId = 0;
  glm::vec2 lastTouch{0};
  double lastMoved = 0;
  float speed = 0;   // degrees a second, anticlockwise
  float turned = 0;  // degrees since the finger came down
  engine::RoutineHandle moving;
  float lastAngle = 0, passing = 0;  // degrees; sectors a second
};
ENGINE_DESCRIBE(SpinningWheel, (engine::Component), (minTheta, liftSeconds, stopsOnMiddle, sectors))

}  // namespace Inkleaf
