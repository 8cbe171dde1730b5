#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/SceneObject.h"
#include "lesson/runner/activity/Activity.h"

namespace Inkleaf {

/// A step of a lesson that sweeps a rainbow over the screen. It finishes when the rainbow covers the screen.
class RainbowLoading : public ZM::LK::Core::Activity {
 public:
  engine::Ref<engine::SceneObject> rainbowTransform;
  float rainbowSpeed = 1;  // seconds of each half of the sweep
  float dealyRainbowAtCenter = 1;
  glm::vec3 leftAngle{0, 0, 95}, centralAngle{0}, rightAngle{0, 0, 250};

  void SetRainbowAngle(glm::vec3 rotation) { rainbowTransform->transform.SetLocalAngles(rotation); }

  void Initialize() override { SetRainbowAngle(leftAngle); }
  void DoStart() override;
  void DoToggleEnable(bool) override {}
};
ENGINE_DESCRIBE(RainbowLoading, (ZM::LK::Core::Activity),
                (rainbowTransform, rainbowSpeed, dealyRainbowAtCenter, leftAngle, centralAngle, rightAngle))

}  // namespace Inkleaf
