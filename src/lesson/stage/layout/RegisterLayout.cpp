#include "engine/fields/RegisterClass.h"
#include "lesson/stage/layout/PieChartSVG.h"
#include "lesson/stage/layout/SVGScroller.h"
#include "lesson/stage/layout/TransformList.h"

namespace ZM::LK::Core {

void RegisterLayout() { engine::RegisterClasses<SVGScroller, TransformList, TransformManager, PieChartSVG>(); }

}  // namespace ZM::LK::Core
