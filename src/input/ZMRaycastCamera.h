#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

namespace Inkleaf {

/// Which of the colliders under a finger is touched.
enum class ZMRaycastMode {
  Raycast2D = 20,        // the one in front, as the eye sees it
  Raycast2DSorted = 21,  // the front object according to each IZMRaycastReceiverSortingProxy
  Raycast3D = 30,        // the same as Raycast2D: the world is flat
};
ENGINE_DESCRIBE_ENUM(ZMRaycastMode, Raycast2D, Raycast2DSorted, Raycast3D)

/// On a camera: fingers reach the ZMRaycastReceivers that it shows.
class ZMRaycastCamera : public engine::Component {
 public:
  std::vector<std::string> mask;  // the layers that can be touched; empty: all
  bool blockedByUI = true;        // objects behind the interface can't be touched
  ZMRaycastMode raycastMode = ZMRaycastMode::Raycast3D;
  float reach = 0;  // in world units: a finger that misses everything touches the nearest thing that is so near

  void OnStarted() override;
  void OnDestroyed() override;
};
ENGINE_DESCRIBE(ZMRaycastCamera, (engine::Component), (mask, blockedByUI, raycastMode, reach))

}  // namespace Inkleaf
