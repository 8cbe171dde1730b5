#pragma once

#include "engine/scene/Component.h"
#include "tween/ZMTweenMotionParams.h"

#include <deque>
#include <optional>

namespace ZM::Base {

/// Runs the motions of its object one after another: new ones wait until the previous ones have finished. A motion
/// pauses while the object is inactive.
class ZMTweenObjManager : public engine::Component {
 public:
  void RunMotion(ZMTweenMotionParams params);

  // These leave the object where it is. The callback of the running motion is called only if `fireOnFinishedEvent` is
  // set.
  /// Stops the running motion. It begins again, from the current position, when the next motion is requested.
  void Stop(bool fireOnFinishedEvent);
  /// Stops the running motion and starts the next one.
  void StopCurrent(bool fireOnFinishedEvent);
  void StopAll(bool fireOnFinishedEvent);

  bool IsMoving() const { return motion.IsActive(); }

 private:
  void RunStack();
  void Show(float part);
  /// Stops the running motion. Returns the callback that the caller must call.
  engine::Callback<> Halt(bool tell);

  std::deque<ZMTweenMotionParams> tweenMotionStack;  // the first one is running
  engine::Tween motion;
  std::optional<glm::vec3> start;  // the value when the motion began
  float progress = 0;
};
ENGINE_DESCRIBE(ZMTweenObjManager, (engine::Component), (StopAll))

}  // namespace ZM::Base
