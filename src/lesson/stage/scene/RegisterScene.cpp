#include "engine/fields/RegisterClass.h"
#include "lesson/stage/scene/DottedPath.h"
#include "lesson/stage/scene/Loader.h"
#include "lesson/stage/scene/MonoBase.h"
#include "lesson/stage/scene/TVController.h"
#include "lesson/stage/scene/TapChecker.h"

namespace ZM::LK::Core {

void RegisterScene() {
  engine::RegisterClasses<TapChecker, TapCheckerWithLayer, Loader, MonoBaseRunner, TVController, DotFollower,
                          DotTransit, PathTriggers>();
}

}  // namespace ZM::LK::Core
