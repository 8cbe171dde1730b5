#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace ZM::LK::Core {

struct AnimalsInScreenChecker {
  static constexpr glm::vec2 ANIMAL_HALF_SIZE{2.2f, 3.2f};

  /// Whether a camera that shows this layer sees any part of a character whose middle is at this position.
  static bool IsInScreen(glm::vec3 position, int layer);
};

}  // namespace ZM::LK::Core
