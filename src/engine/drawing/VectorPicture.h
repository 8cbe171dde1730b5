#pragma once

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Texture.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A drawing made of shapes, from an SVG file. It is converted to triangles once, which are used at every size.
class VectorPicture {
 public:
  /// 100 units of an SVG file are one unit of the world.
  static constexpr double kUnitsPerWorldUnit = 100;

  /// Never throws: a file that can't be shown is logged, and a card with a question mark stands in for it.
  /// "zumo.svg#leftArm" is the group with this id alone, drawn around its pivot.
  static std::shared_ptr<const VectorPicture> Load(const std::string& path);

  /// Throws std::runtime_error, which says what was expected.
  static std::shared_ptr<const VectorPicture> Parse(std::string_view svg, std::string name = {},
                                                    const std::string& part = {});

  bool standsIn = false;                   // for a drawing that can't be shown
  std::string name;                        // of the file, without its folders and ending; of a part its id
  glm::vec2 size{0};                       // of the whole page, of which the drawing may fill a part
  glm::vec2 pivot{0};                      // of a part: its place on the page, counted from the centre
  std::shared_ptr<const Mesh> mesh;        // y up, around the page's centre or the pivot
  std::shared_ptr<const Texture> texture;  // only where triangles alone can't show it

  const Box& Bounds() const { return mesh->bounds; }

  /// The lines around all that is drawn, for colliders. Holes turn clockwise.
  std::vector<std::vector<glm::vec2>> Outlines() const;
};

}  // namespace engine
