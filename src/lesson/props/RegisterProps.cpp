/*
 * Registers the runner and the dotted path components with the engine in one call.
 */
#include "engine/fields/RegisterClass.h"
#include "lesson/props/DottedPath.h"
#include "lesson/props/MonoBase.h"

void RegisterProps() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<MonoBaseRunner, DotFollower, DotTransit, PathTriggers>();
}
