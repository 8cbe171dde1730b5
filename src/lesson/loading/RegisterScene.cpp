/*
 * Registers Loader together with the tap, TV, dotted-path and MonoBaseRunner classes, all in a
 * single call to the engine's registration template.
 */
#include "engine/fields/RegisterClass.h"
#include "lesson/props/DottedPath.h"
#include "lesson/loading/Loader.h"
#include "lesson/props/MonoBase.h"
#include "lesson/touch/TVController.h"
#include "lesson/touch/TapChecker.h"

namespace ZM::LK::Core {

void RegisterScene() {
  engine::RegisterClasses<TapChecker, TapCheckerWithLayer, Loader, MonoBaseRunner, TVController, DotFollower,
                          DotTransit, PathTriggers>();
}

}  // namespace ZM::LK::Core
