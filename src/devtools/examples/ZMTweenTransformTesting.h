/*
 * Starts a tween motion from values that are set as fields. Params gathers the fields into one set
 * of parameters, and Run hands it to the object's ZMTweenObjManager, which is added if the object
 * has none. The two classes differ in the transform type they pass and in their initial magnitude.
 */
#pragma once

#include "engine/fields/Describe.h"
#include "tween/ZMTweenTransform.h"

namespace ZM::Base {

ENGINE_DESCRIBE_ENUM(ZMTweenMotionType, NONE, MOVE, SCALE, ROTATE, SHAKE)
ENGINE_DESCRIBE_ENUM(ZMTweenMotionSpace, NONE, LOCAL, GLOBAL)

/// Runs a motion of its object with the values that are set here.
class ZMTweenTransformTesting : public engine::Component {
 public:
  ZMTweenMotionType motionType = ZMTweenMotionType::MOVE;
  ZMTweenMotionSpace motionSpace = ZMTweenMotionSpace::LOCAL;
  glm::vec3 targetVector{0};
  float duration = 1;
  ZMTweenEaseType easeType = ZMTweenEaseType::LinearNone;
  float magnitude = 1;

  // Virtual, so that the Run described for this class also reaches the override of the derived
  // class, whose own description is empty.
  virtual void Run() { Object().GetOrAdd<ZMTweenObjManager>().RunMotion(Params(ZMTweenMotionTransformType::GENERAL)); }

 protected:
  // Copies the fields at the time of the call, so changed values count from the next Run.
  ZMTweenMotionParams Params(ZMTweenMotionTransformType transformType) const {
    return {.motionType = motionType,
            .motionSpace = motionSpace,
            .transformType = transformType,
            .targetVector = targetVector,
            .duration = duration,
            .easeType = easeType,
            .magnitude = magnitude};
  }
};
ENGINE_DESCRIBE(ZMTweenTransformTesting, (engine::Component),
                (motionType, motionSpace, targetVector, duration, easeType, magnitude, Run))

/// The same for interface objects: changes their offset and size.
class ZMTweenRectTransformTesting : public ZMTweenTransformTesting {
 public:
  // Set in the body because a constructor's initializer list can't name a member of the base
  // class. It replaces the 1 that the base class sets.
  ZMTweenRectTransformTesting() { magnitude = 10; }

  void Run() override { Object().GetOrAdd<ZMTweenObjManager>().RunMotion(Params(ZMTweenMotionTransformType::RECT)); }
};
ENGINE_DESCRIBE(ZMTweenRectTransformTesting, (ZMTweenTransformTesting), ())

}  // namespace ZM::Base
