#include "engine/fields/RegisterClass.h"
#include "lesson/props/DottedPath.h"
#include "lesson/props/MonoBase.h"
#include "lesson/props/views/NineGrid.h"
#include "lesson/props/views/ScrollBackground.h"

void RegisterProps() {
  using namespace ZM::LK::Core;
  using namespace Inkleaf;
  engine::RegisterClasses<MonoBaseRunner, DotFollower, DotTransit, PathTriggers, NineGrid, ScrollBackground>();
}
