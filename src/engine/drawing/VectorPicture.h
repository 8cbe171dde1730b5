#pragma once

#include "engine/drawing/Mesh.h"

#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// A drawing made of shapes, from an SVG file. It becomes triangles once, good for every size.
class VectorPicture {
 public:
  /// 100 units of an SVG file are one unit of the world.
  static constexpr double kUnitsPerWorldUnit = 100;

  /// Never throws: a file that can't be shown is logged, and a card with a question mark stands in for it.
  static std::shared_ptr<const VectorPicture> Load(const std::string& path);

  /// Throws std::runtime_error, which says what was expected.
  static std::shared_ptr<const VectorPicture> Parse(std::string_view svg, std::string name = {});

  std::string name;  // of the file, without its folders and ending
  glm::vec2 size{0};  // of the whole page, of which the drawing may fill a part
  std::shared_ptr<const Mesh> mesh = std::make_shared<Mesh>();  // y up, around the page's centre

  const Box& Bounds() const { return mesh->bounds; }
};

}  // namespace engine
