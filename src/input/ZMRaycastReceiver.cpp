#include "input/ZMRaycastReceiver.h"

#include "engine/stage/Collider.h"

namespace Inkleaf {

void ZMRaycastReceiver::OnCreated() {
  if (!Object().Get<engine::Collider>()) engine::log::Error("Raycast receiver: {} needs a collider", Object().Name());
}

}  // namespace Inkleaf
