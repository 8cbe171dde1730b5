#include "common/motion/ConstantMotion.h"
#include "common/motion/MoveInSinCurve.h"
#include "common/motion/TransformFollower.h"
#include "common/motion/VehicleHelper.h"
#include "engine/fields/RegisterClass.h"

void RegisterMotion() {
  using namespace Inkleaf;
  using namespace ZMCommon;
  engine::RegisterClasses<TransformFollower, TransformFollowerEX, PaneFollower, TransformDirection>();
  engine::RegisterClasses<ConstantHover, ConstantRotate, RotateImage, MoveInSinCurve, VehicleHelper>();
}
