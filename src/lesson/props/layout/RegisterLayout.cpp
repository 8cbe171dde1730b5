#include "engine/fields/RegisterClass.h"
#include "lesson/props/layout/PieChartSVG.h"
#include "lesson/props/layout/SVGScroller.h"
#include "lesson/props/layout/TransformList.h"

namespace ZM::LK::Core {

void RegisterLayout() { engine::RegisterClasses<SVGScroller, TransformList, TransformManager, PieChartSVG>(); }

}  // namespace ZM::LK::Core
