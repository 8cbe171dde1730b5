#pragma once

#include "engine/drawing/Mesh.h"

#include <string>
#include <string_view>

namespace engine {

/// What an SVG document shows, as triangles. 100 of its units are one unit of the world; y goes up from the page's centre.
struct SvgDrawing {
  Mesh mesh;
  glm::vec2 size{0};       // of the page
  std::string beyondMesh;  // what triangles can't show: "filter", "text"; empty when they show it all
};

/// Throws std::runtime_error for what isn't an SVG document, or is too large.
SvgDrawing ReadSvg(std::string_view text);

}  // namespace engine
