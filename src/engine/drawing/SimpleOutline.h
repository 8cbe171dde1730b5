#pragma once

#include <glm/vec2.hpp>

#include <cstdint>
#include <span>
#include <vector>

namespace engine {

/// The quick way to fill a short outline that neither crosses nor touches itself, as most do: cuts off one corner after
/// the other. Adds counterclockwise triangles, and returns 1 for a counterclockwise outline, -1 for a clockwise one.
/// For any other outline it returns 0 and adds nothing.
int FillSimpleOutline(std::span<const glm::dvec2> points, std::vector<std::uint32_t>& triangles);

}  // namespace engine
