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
  std::shared_ptr<Texture> texture;  // only as large as the visible content
  Box area;                          // its place on the page, from (0, 0) in the lower left corner to (1, 1)
};

struct SvgPage {
  glm::vec2 corner{0}, size{0};  // in units of the document
  glm::ivec2 pixels{0};
};

/// `part` is the id of a group that is drawn alone. Throws std::runtime_error when nothing can be drawn.
SvgPixels DrawSvgPixels(std::string_view text, const SvgPage& page, const std::string& part = {});

}  // namespace engine
