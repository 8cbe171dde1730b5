#pragma once

#include "engine/drawing/Mesh.h"
#include "engine/drawing/PaintedShape.h"
#include "engine/drawing/Tessellator.h"

#include <glm/vec3.hpp>

namespace engine {

/// Adds painted shapes to a mesh, each over those before it.
class ShapeMesher {
 public:
  explicit ShapeMesher(Mesh& mesh) : mesh(mesh) {}
  void Add(const PaintedShape& shape);

 private:
  struct Point;
  struct Ramp;
  using Part = std::vector<std::vector<Point>>;

  static Part Cut(const Part& shape, glm::dvec3 line);
  void AddLinear(Part shape, glm::dvec3 position, const Paint& paint);
  void AddRadial(const Part& shape, const Paint& paint);
  void AddPart(const Part& part, const Ramp& ramp);
  void AddFilled(const Ramp& ramp);
  void AddSoftRim(const std::vector<Point>& line, const std::vector<std::uint32_t>& numbers, const Ramp& ramp);
  std::uint32_t VertexOf(std::uint32_t point, const Ramp& ramp);

  Mesh& mesh;
  float inward = 0, outward = 1;  // how many pixels the edge's two sides move
  int parts = 0;
  Tessellator tessellator;
  std::vector<std::uint32_t> vertexOf;  // the mesh's vertex for each point of the tessellator's result
};

}  // namespace engine
