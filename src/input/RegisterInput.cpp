#include "engine/fields/RegisterClass.h"
#include "input/ColliderEventListener.h"
#include "input/ColliderScroller.h"
#include "input/ZMInput.h"
#include "input/ZMRaycastCamera.h"
#include "input/ZMRaycastReceiver.h"
#include "input/ZMTouchSimulator.h"
#include "input/drag/ZMDrag2D.h"

void RegisterInput() {
  using namespace Inkleaf;
  engine::RegisterClasses<ColliderEventListener, ColliderScroller, ZMInput, ZMRaycastCamera, ZMRaycastReceiver, ZMPlane,
                          ZMKeyboardTouchSimulator, ZMDoubleTouchSimulator, ZMDrag2D, ZMDrag3D>();
}
