/*
 * Connects five gestures to their handlers and hands them to the recognizer. Twist and pinch
 * change the chosen object, while the other three only write to the log.
 */
#include "devtools/examples/ZMGesturesExample.h"

#include "common/log/LKLogger.h"
#include "engine/fields/Enum.h"
#include "engine/scene/SceneObject.h"
#include "input/gestures/ZMGestureRecognizer.h"

namespace Inkleaf {

void ZMGesturesExample::OnStarted() {
  // The handlers keep a reference to this transform, so the object has to exist for as long as
  // they can be called.
  engine::Transform& moved = transformToModify->transform;
  twist.OnTwist.Add(this, [&moved](const ZMTwistResult& result) {
    // The angle is subtracted: from 30, a delta of 10 leads to 20.
    moved.SetLocalAngles(moved.LocalAngles() - glm::vec3(0, 0, result.deltaAngle));
  });
  pinch.OnPinch.Add(this, [&moved](const ZMPinchResult& result) {
    // The delta is added, not multiplied: a scale of 1 and a delta of 0.25 give 1.25 on each axis.
    moved.SetLocalScale(moved.LocalScale() + glm::vec3(result.deltaScale));
  });
  fingerRotate.OnRotate.Add(this, [](const ZMFingerRotateResult& result) {
    LKLogger::Log("Rotate: " + engine::EnumName(result.rotateDirection));
  });
  swipe.OnSwipe.Add(
      this, [](const ZMSwipeResult& result) { LKLogger::Log("Swipe: " + engine::EnumName(result.swipeDirection)); });
  hold.OnHold.Add(this, [](float seconds) { LKLogger::Log(fmt::format("Hold: {}", seconds)); });
  for (ZMGesture* gesture : All()) ZMGestureRecognizer::AddGesture(*gesture);
}

void ZMGesturesExample::OnDestroyed() {
  // The gestures are members and end with this component, so the recognizer has to let go of them
  // first.
  for (ZMGesture* gesture : All()) ZMGestureRecognizer::RemoveGesture(*gesture);
}

}  // namespace Inkleaf
