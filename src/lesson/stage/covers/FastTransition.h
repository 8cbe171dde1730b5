#pragma once

#include "lesson/stage/covers/Transition.h"

namespace ZM::LK::Core {

/// One wide picture slides over the stage, and then on.
class FastTransition : public Transition {
 public:
  engine::Ref<engine::SceneObject> startPos, waitPos, endPos, visual;

  static FastTransition* Instance();
  void ResetVisual();

 private:
  engine::Routine Cover(int) override;
  engine::Routine Uncover() override { return SlideTo(endPos); }
  void Rest() override { ResetVisual(); }
  engine::Routine SlideTo(engine::Ref<engine::SceneObject> station);
};
ENGINE_DESCRIBE(FastTransition, (Transition), (startPos, waitPos, endPos, visual))

}  // namespace ZM::LK::Core
