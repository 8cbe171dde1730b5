/*
 * Registers the loader component alone with the engine's class registry.
 */
#include "engine/fields/RegisterClass.h"
#include "lesson/loading/Loader.h"

void RegisterLoading() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<Loader>();
}
