#include "engine/fields/RegisterClass.h"
#include "lesson/props/layout/PieChartSVG.h"
#include "lesson/props/layout/SVGScroller.h"
#include "lesson/props/layout/TransformList.h"

void RegisterLayout() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<SVGScroller, TransformList, TransformManager, PieChartSVG>();
}
