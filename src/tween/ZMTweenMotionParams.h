#pragma once

#include "engine/base/Callback.h"
#include "engine/tween/Tween.h"
#include "tween/ZMTweenEasing.h"

#include <glm/vec3.hpp>

namespace ZM::Base {

enum class ZMTweenMotionType { NONE, MOVE, SCALE, ROTATE, SHAKE };
enum class ZMTweenMotionSpace { NONE, LOCAL, GLOBAL };
enum class ZMTweenMotionTransformType { NONE, RECT, GENERAL };

/// One motion of one object.
struct ZMTweenMotionParams {
  ZMTweenMotionType motionType = ZMTweenMotionType::NONE;
  ZMTweenMotionSpace motionSpace = ZMTweenMotionSpace::NONE;
  ZMTweenMotionTransformType transformType = ZMTweenMotionTransformType::GENERAL;  // RECT: its offset and size
  glm::vec3 targetVector{0};
  float duration = 1;
  ZMTweenEaseType easeType = ZMTweenEaseType::LinearNone;
  engine::Callback<> onMotionFinished;
  engine::Axis axis = engine::Axis::X;  // of a shake
  float magnitude = 0;
};

}  // namespace ZM::Base
