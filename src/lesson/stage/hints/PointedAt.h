#pragma once

#include "lesson/stage/hints/TeachHintConfig.h"

#include <glm/vec2.hpp>

#include <optional>
#include <vector>

namespace ZM::LK::Core {

/// What the stage's finger shows the child.
struct PointedAt {
  TeachState gesture;
  /// World positions: one for a tap, otherwise the way from the object to where it belongs.
  std::vector<glm::vec2> way;
  engine::Ref<const engine::SceneObject> thing{};  // the object to tap, if it is known

  /// Returns null while no finger is shown. In the pause between two slides of the finger, the result stays the same.
  static std::optional<PointedAt> Now();
};

}  // namespace ZM::LK::Core
