#pragma once

#include "engine/base/Event.h"
#include "input/ZMTouch.h"

#include <vector>

namespace Inkleaf {

enum class ZMGestureState { Idle, Began, FailedOrEnded, RecognizedAndStillRecognizing, Recognized };

/// A movement of fingers with a meaning. Make one with its limits, listen to its events, and add it to the
/// ZMGestureRecognizer. Distances are in centimetres of the screen, times in seconds, angles in degrees.
class ZMGesture : public engine::Owner {
 public:
  // Each touch of the screen passes here.
  virtual void TouchDown(ZMTouch& touch) = 0;
  virtual void Touching(ZMTouch& touch) = 0;
  virtual void TouchUp(ZMTouch& touch) = 0;

  ZMGestureState State() const { return state; }

 protected:
  virtual void TriggerEvent() = 0;
  /// Back to waiting for the first finger.
  virtual void Reset();
  /// Raises the event when the gesture is recognised, and starts again after a failure.
  void SetState(ZMGestureState newState);

  bool IsTracked(const ZMTouch& touch) const;
  bool IsRecognizing() const { return state == ZMGestureState::RecognizedAndStillRecognizing; }
  bool HasBegun() const { return state == ZMGestureState::Began || IsRecognizing(); }

  std::vector<engine::Ref<ZMTouch>> trackedTouches;

 private:
  ZMGestureState state = ZMGestureState::Idle;
};

}  // namespace Inkleaf
