#pragma once

#include "common/objects/AnyObject.h"
#include "engine/stage/Graphic.h"
#include "engine/tween/Tween.h"

namespace Inkleaf {

enum class Space { World, Self };

/// Where an object was, to bring it back there.
struct TransformInfo {
  glm::vec3 position, eulerAngle;  // in the space
  glm::vec3 scale;                 // always in the parent
  Space coordinateSpace;
  engine::Ref<engine::SceneObject> parent;  // for who puts it back under one

  explicit TransformInfo(AnyObject of, Space space = Space::World, engine::SceneObject* parent = nullptr);
};

namespace CommonUtils {

/// Moves, turns and scales an object back. `onFinish` is called once all three are done, and never if one was killed.
void DOTransformInfo(AnyObject go, const TransformInfo& transformInfo, engine::Callback<> onFinish, double duration = 1,
                     engine::Ease ease = engine::Ease::Linear);

/// A copy that jumps onto `target` and stays there as its child.
engine::SceneObject& DoCopyAndJumpTo(AnyObject original, engine::SceneObject& target, double duration, double delay = 0,
                                     glm::vec3 deltaPos = {0, 0, 0});

inline engine::Tween DOColor(engine::Graphic& svg, engine::Color color, double duration) {
  return engine::Tween::Tint(svg, color, duration);
}
/// Recorded, it can be ended with all other tweens of the object. Only then the callback counts.
engine::Tween TweenColor(engine::Graphic& svg, engine::Color color, double duration, bool autoRecord = true,
                         engine::Callback<> callback = {});

}  // namespace CommonUtils
}  // namespace Inkleaf
