#pragma once

#include "engine/drawing/Mesh.h"

#include <glm/vec2.hpp>

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// The content of an SVG document as triangles. 100 of its units are one unit of the world; places are counted from the
/// page's centre, with y up.
struct SvgDrawing {
  struct Part {
    std::string id;   // of the group; empty for shapes that lie over an inner part of theirs
    int parent = -1;  // the part around it
    bool shown = true;
    glm::vec2 pivot{0};  // `transform-origin`, or the middle
    Mesh mesh;           // around the pivot
  };

  glm::vec2 size{0};        // of the page
  glm::vec2 corner{0};      // its upper left one, in units of the document
  std::vector<Part> parts;  // in drawing order
  std::string beyondMesh;   // the feature that triangles can't show ("filter", "text"); empty if they show everything
};

enum class SvgParts { One, Groups };  // the whole drawing, or a part for each group with an id

/// With an `id`, only that group is drawn, even if it is hidden.
/// Throws std::runtime_error for what isn't an SVG document, or is too large.
SvgDrawing ReadSvg(std::string_view text, SvgParts parts = SvgParts::One, std::string_view id = {});

}  // namespace engine
