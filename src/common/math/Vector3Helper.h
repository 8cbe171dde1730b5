#pragma once

#include <glm/vec3.hpp>

namespace Inkleaf::Vector3Helper {

/// The angle between two vectors in degrees. It is positive where their turn goes with the normal: from x to y about z.
/// A vector without a length stands at a right angle to everything.
float GetAngleInPlane(glm::vec3 from, glm::vec3 to, glm::vec3 normal);

}  // namespace Inkleaf::Vector3Helper
