#pragma once

#include "engine/base/Ref.h"
#include "input/ZMTouch.h"

#include <glm/vec3.hpp>

namespace engine {
class Camera;
}

namespace Inkleaf {

/// A touch on a receiver, as passed to its handlers.
struct ZMRaycastHit {
  engine::Ref<ZMTouch> touch;
  glm::vec3 worldPosition{0};
  engine::Ref<engine::Camera> camera;  // through which the finger sees the receiver
  engine::Ref<ZMRaycastReceiver> raycastReceiver;
};

}  // namespace Inkleaf
