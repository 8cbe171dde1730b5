#pragma once

#include "input/ZMRaycastCamera.h"
#include "input/ZMRaycastHit.h"

#include <span>
#include <utility>
#include <vector>

namespace engine {
class Collider;
}

namespace Inkleaf {

/// Passes the touches of ZMInput to the receivers under them. It goes through the registered cameras, beginning with
/// the one that is drawn last, and listens only while there is such a camera.
class ZMRaycaster : public engine::Owner {
 public:
  ZMRaycaster();

  static void AddRaycastCamera(ZMRaycastCamera* camera);
  static void RemoveRaycastCamera(ZMRaycastCamera* camera);
  static std::span<const engine::Ref<ZMRaycastCamera>> RaycastCameraList();

  static void EnableRaycast();
  static void DisableRaycast();

  /// Returns whether a touch that came down hit a receiver. The first call for a touch also notifies the receiver.
  static bool ProcessTouchDown(ZMTouch& touch);

 private:
  void Listen(bool on);
  bool TouchDown(ZMTouch& touch);
  void HandleTouchDown(ZMTouch& touch) { TouchDown(touch); }
  void HandleTouching(ZMTouch& touch) { Raycast(touch); }
  void HandleTouchUp(ZMTouch& touch);
  bool Raycast(ZMTouch& touch);
  void FindTarget(glm::vec2 pixel, bool& found);
  engine::Collider* Candidate(const ZMRaycastCamera& camera, glm::vec2 point);
  ZMRaycastReceiver* ReceiverAt(const ZMRaycastCamera& camera, glm::vec2 point);
  /// The nearest one within the camera's reach. With `only`, no other counts.
  ZMRaycastReceiver* ReceiverNear(const ZMRaycastCamera& camera, glm::vec2 point, const ZMRaycastReceiver* only = {});

  std::vector<engine::Ref<ZMRaycastCamera>> cameras;
  std::vector<std::pair<int, bool>> processedTouchDown;  // by finger: whether it hit a receiver
  std::vector<engine::Collider*> found;
  bool listening = false;
};

}  // namespace Inkleaf
