/*
 * Declares a component that owns its five gestures as members and refers to the object that two of
 * them change.
 */
#pragma once

#include "engine/scene/Component.h"
#include "input/gestures/ZMFingerRotate.h"
#include "input/gestures/ZMHold.h"
#include "input/gestures/ZMPinch.h"
#include "input/gestures/ZMSwipe.h"
#include "input/gestures/ZMTwist.h"

namespace Inkleaf {

/// Two fingers rotate and scale an object. Other gestures are logged.
class ZMGesturesExample : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> transformToModify;

  void OnStarted() override;
  void OnDestroyed() override;

 private:
  // Used for both adding and removing, so a gesture that is listed here gets both. The pointers
  // are valid only while this component exists.
  std::array<ZMGesture*, 5> All() { return {&twist, &pinch, &fingerRotate, &swipe, &hold}; }

  ZMTwist twist{0};
  ZMPinch pinch{0};
  ZMFingerRotate fingerRotate{10, 0, 0};
  ZMSwipe swipe{1, 0.5f};
  ZMHold hold{1, 0.5f, 1};
};
ENGINE_DESCRIBE(ZMGesturesExample, (engine::Component), (transformToModify))

}  // namespace Inkleaf
