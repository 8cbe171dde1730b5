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

  // They leave the object where it is. Who waits for the end of the running motion is told only if they fire.
  /// The motion begins anew, from there, with the next one that is asked for.
  void Stop(bool fireOnFinishedEvent);
  /// The next one begins.
  void StopCurrent(bool fireOnFinishedEvent);
  void StopAll(bool fireOnFinishedEvent);

  bool IsMoving() const { return motion.IsActive(); }

 private:
  void RunStack();
  void Show(float part);
  /// Returns the callbacks to call.
  engine::Callback<> Halt(bool tell);

  std::deque<ZMTweenMotionParams> tweenMotionStack;  // the first one is running
  engine::Tween motion;
  std::optional<glm::vec3> start;  // taken when it first moves
  float progress = 0;
};
ENGINE_DESCRIBE(ZMTweenObjManager, (engine::Component), (StopAll))

}  // namespace ZM::Base
