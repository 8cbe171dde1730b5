#include "input/ZMRaycastCamera.h"

#include "input/ZMRaycaster.h"

namespace Inkleaf {

void ZMRaycastCamera::OnStarted() { ZMRaycaster::AddRaycastCamera(this); }
void ZMRaycastCamera::OnDestroyed() { ZMRaycaster::RemoveRaycastCamera(this); }

}  // namespace Inkleaf
