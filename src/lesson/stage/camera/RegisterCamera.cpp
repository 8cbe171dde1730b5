/*
 * Registers five classes with the engine in one call, MainHubCamera among them, which needs its
 * own namespace spelled out.
 */
#include "engine/fields/RegisterClass.h"
#include "lesson/stage/camera/CameraController2D.h"
#include "lesson/stage/camera/CameraFocusManager.h"
#include "lesson/stage/camera/MainHubCamera.h"

void RegisterCamera() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<BoxArea2D, CameraController2D, CameraFocusManager, CameraFocusTarget,
                          Inkleaf::MainHubCamera>();
}
