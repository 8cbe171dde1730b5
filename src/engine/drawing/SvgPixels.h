#pragma once

#include "engine/base/Box.h"
#include "engine/drawing/Texture.h"

#include <glm/vec2.hpp>

#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// An SVG document drawn pixel by pixel, which can show what triangles can't.
struct SvgPixels {
  std::shared_ptr<Texture> texture;  // just as large as what is drawn
  Box area;                          // its place on the page, from (0, 0) in the lower left corner to (1, 1)
};

/// `size` is that of the whole page. `part` is the id of a group that is drawn alone.
/// Throws std::runtime_error when nothing can be drawn.
SvgPixels DrawSvgPixels(std::string_view text, glm::ivec2 size, const std::string& part = {});

}  // namespace engine
