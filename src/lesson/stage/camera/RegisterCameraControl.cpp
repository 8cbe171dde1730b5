/*
 * Registers the four camera classes of its own namespace with the engine in one call.
 */
#include "engine/fields/RegisterClass.h"
#include "lesson/stage/camera/CameraController2D.h"
#include "lesson/stage/camera/CameraFocusManager.h"

namespace ZM::LK::Core {

void RegisterCameraControl() {
  engine::RegisterClasses<BoxArea2D, CameraController2D, CameraFocusManager, CameraFocusTarget>();
}

}  // namespace ZM::LK::Core
