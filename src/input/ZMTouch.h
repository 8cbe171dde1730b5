#pragma once

#include "engine/base/Ref.h"
#include "engine/input/Touches.h"

#include <glm/vec2.hpp>

#include <limits>
#include <string>

namespace Inkleaf {
class ZMRaycastReceiver;
}

namespace ZMCommon {

/// One touch from the moment it comes down until it is lifted. The object is updated in each frame, and used again for
/// the next touch, so don't keep it after the touch has ended.
class ZMTouch : public engine::Owner {
 public:
  static constexpr int NoFinger = std::numeric_limits<int>::min();

  int fingerId = NoFinger;
  engine::TouchPhase touchPhase = engine::TouchPhase::Began;
  glm::vec2 touchPosition{0};  // in pixels from the lower left corner
  glm::vec2 deltaPosition{0};  // since the last frame
  float deltaTime = 0;
  bool isFake = false;
  bool isOverUI = false;                                    // an interface object is under it
  engine::Ref<Inkleaf::ZMRaycastReceiver> raycastReceiver;  // on which it came down
  glm::vec2 startPosition{0};

  ZMTouch() = default;
  ZMTouch(int finger, engine::TouchPhase phase, glm::vec2 position, glm::vec2 delta, float time, bool overUI,
          bool fake) {
    Init(finger, phase, position, delta, time, overUI, fake);
  }
  ZMTouch& Init(int finger, engine::TouchPhase phase, glm::vec2 position, glm::vec2 delta, float time, bool overUI,
                bool fake);
  void Reset();
  std::string ToString() const;
};

}  // namespace ZMCommon

namespace Inkleaf {
using ZMCommon::ZMTouch;
}
