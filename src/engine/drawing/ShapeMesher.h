#pragma once

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Paint.h"
#include "engine/drawing/Tessellator.h"

#include <glm/vec3.hpp>

namespace engine {

/// Adds painted outlines to a mesh, each over those before it.
class ShapeMesher {
 public:
  explicit ShapeMesher(Mesh& mesh) : mesh(mesh) {}

  /// `clip` lists closed outlines that don't overlap; only what lies inside them is painted.
  /// An edge that a line will cover needs no softening.
  void Add(const Outlines& outlines, FillRule rule, const Paint& paint, const Outlines* clip = nullptr, bool softEdge = true);

 private:
  struct Point;
  struct Ramp;
  using Shape = std::vector<std::vector<Point>>;

  static Shape Cut(const Shape& shape, glm::dvec3 line);
  void AddLinear(Shape shape, glm::dvec3 position, const Paint& paint);
  void AddRadial(const Shape& shape, const Paint& paint);
  void AddPart(const Shape& part, const Ramp& ramp);
  void AddFilled(const Ramp& ramp);
  void AddSoftRim(const std::vector<Point>& line, const std::vector<std::uint32_t>& numbers, const Ramp& ramp);
  std::uint32_t VertexOf(std::uint32_t point, const Ramp& ramp);

  Mesh& mesh;
  Tessellator tessellator;
  std::vector<std::uint32_t> vertexOf;  // the mesh's vertex for each point of the tessellator's result
};

}  // namespace engine
