#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

namespace ZM::LK::Core {

/// Shows a part as a pie: two half discs that cover it turn away.
class PieChartSVG : public engine::Component {
 public:
  float Percent = 0;  // from 0 to 1
  engine::Ref<engine::SceneObject> rightRotate, leftRotate;

  void SetPercent(float percent);

  void OnStarted() override { SetPercent(Percent); }
};
ENGINE_DESCRIBE(PieChartSVG, (engine::Component), (Percent, rightRotate, leftRotate, SetPercent))

}  // namespace ZM::LK::Core
