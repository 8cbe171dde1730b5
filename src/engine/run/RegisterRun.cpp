#include "engine/run/RegisterRun.h"

#include "engine/fields/RegisterClass.h"
#include "engine/run/BackKey.h"

namespace engine {

void RegisterRun() { RegisterClasses<BackKey>(); }

}  // namespace engine
