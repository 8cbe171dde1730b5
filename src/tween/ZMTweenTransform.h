#pragma once

#include "engine/ui/Rectangle.h"
#include "tween/ZMTweenObjManager.h"

namespace ZM::Base {

/// Motions of objects, one at a time for each object: new ones wait until the previous ones have finished.
///
///     ZMTweenTransform::ZMScale(panel, glm::vec3(1), 0.4f, ZMTweenEaseType::BackOut, Bind(this, &Panel::OnShown));
struct ZMTweenTransform {
  using Object = engine::SceneObject;
  using Rectangle = engine::Rectangle;
  using Finished = engine::Callback<>;
  using Ease = ZMTweenEaseType;

  static constexpr float DEFAULT_DURATION = 1;

  static void ZMMove(Object& object, glm::vec3 globalTargetPos, float duration = DEFAULT_DURATION,
                     Ease easeType = Ease::LinearNone, Finished onMotionFinished = {});
  static void ZMMoveLocal(Object& object, glm::vec3 localTargetPos, float duration = DEFAULT_DURATION,
                          Ease easeType = Ease::LinearNone, Finished onMotionFinished = {});
  static void ZMScale(Object& object, glm::vec3 targetScale, float duration = DEFAULT_DURATION,
                      Ease easeType = Ease::LinearNone, Finished onMotionFinished = {});
  /// In degrees, each angle separately: from 350 to 10 it turns the long way.
  static void ZMRotate(Object& object, glm::vec3 targetRot, float duration = DEFAULT_DURATION,
                       Ease easeType = Ease::LinearNone, Finished onMotionFinished = {});
  /// Shakes the object at random, and then returns it to its position.
  static void ZMShake(Object& object, engine::Axis axis, float duration, float magnitude,
                      Finished onMotionFinished = {});

  // For a rectangle these change the offset and the size.
  static void ZMMoveLocal(Rectangle& rectangle, glm::vec2 localTargetPos, float duration = DEFAULT_DURATION,
                          Ease easeType = Ease::LinearNone, Finished onMotionFinished = {});
  static void ZMScale(Rectangle& rectangle, glm::vec2 targetSize, float duration = DEFAULT_DURATION,
                      Ease easeType = Ease::LinearNone, Finished onMotionFinished = {});
  static void ZMShake(Rectangle& rectangle, engine::Axis axis, float duration, float magnitude,
                      Finished onMotionFinished = {});

  // These leave the object where it is, and don't call back.
  static void StopCurrent(Object& object);
  static void StopAll(Object& object);
};

}  // namespace ZM::Base
