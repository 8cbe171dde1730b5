#include "input/RegisterInput.h"

#include "engine/fields/RegisterClass.h"
#include "input/ZMInput.h"
#include "input/ZMRaycastCamera.h"
#include "input/ZMRaycastReceiver.h"

namespace Inkleaf {

void RegisterInput() { engine::RegisterClasses<ZMInput, ZMRaycastCamera, ZMRaycastReceiver>(); }

}  // namespace Inkleaf
