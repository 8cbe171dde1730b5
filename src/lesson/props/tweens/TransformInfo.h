#pragma once

#include "common/objects/AnyObject.h"
#include "engine/stage/Graphic.h"
#include "engine/tween/Tween.h"

namespace Inkleaf {

enum class Space { World, Self };

/// Where an object was, to bring it back there.
struct TransformInfo {
  glm::vec3 position, eulerAngle;  // in coordinateSpace
  glm::vec3 scale;                 // always local
  Space coordinateSpace;
  engine::Ref<engine::SceneObject> parent;  // for callers that also restore the parent

  explicit TransformInfo(AnyObject of, Space space = Space::World, engine::SceneObject* parent = nullptr);
};

namespace CommonUtils {

/// Moves, turns and scales an object back. `onFinish` is called once all three are done, and never if one was killed.
void DOTransformInfo(AnyObject go, const TransformInfo& transformInfo, engine::Callback<> onFinish, double duration = 1,
                     engine::Ease ease = engine::Ease::Linear);

/// Returns a copy that jumps onto `target` and stays below it.
engine::SceneObject& DoCopyAndJumpTo(AnyObject original, engine::SceneObject& target, double duration, double delay = 0,
                                     glm::vec3 deltaPos = {0, 0, 0});

inline engine::Tween DOColor(engine::Graphic& svg, engine::Color color, double duration) {
  return engine::Tween::Tint(svg, color, duration);
}
/// With `autoRecord`, the tween can be ended with all other tweens of the object. `callback` is only used then.
engine::Tween TweenColor(engine::Graphic& svg, engine::Color color, double duration, bool autoRecord = true,
                         engine::Callback<> callback = {});

}  // namespace CommonUtils
}  // namespace Inkleaf
