#pragma once

#include "lesson/stage/hints/TeachHintConfig.h"

#include <glm/vec2.hpp>

#include <optional>
#include <vector>

namespace ZM::LK::Core {

/// What the stage's finger shows the child.
struct PointedAt {
  TeachState gesture;
  /// In the world: one place for a tap, otherwise the way from the thing to where it belongs.
  std::vector<glm::vec2> way;

  /// Null while no finger is shown. Between two passes of a sliding finger it is still the same.
  static std::optional<PointedAt> Now();
};

}  // namespace ZM::LK::Core
