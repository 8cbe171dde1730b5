#include "lesson/props/layout/PieChartSVG.h"

namespace ZM::LK::Core {

void PieChartSVG::SetPercent(float percent) {
  Percent = percent;
  const bool onTheRight = Percent <= 0.5f;
  rightRotate->SetActive(onTheRight);
  if (onTheRight) rightRotate->transform.SetLocalAngles({0, 0, 360 - 360 * Percent});
  leftRotate->transform.SetLocalAngles({0, 0, onTheRight ? 0 : 540 - 360 * Percent});
}

}  // namespace ZM::LK::Core
