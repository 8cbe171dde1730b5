#pragma once

#include "engine/drawing/Mesh.h"
#include "engine/drawing/Paint.h"
#include "engine/drawing/Tessellator.h"

#include <glm/vec3.hpp>

namespace engine {

struct ShapeOptions {
  const Outlines* clip = nullptr;  // closed and without overlaps: only what lies inside is painted
  bool covered = false;            // by a line along the edge, which then needs no softening
  double lineWidth = 0;            // of a line: it keeps its width however thin it is drawn
};

/// Adds painted outlines to a mesh, each over those before it.
class ShapeMesher {
 public:
  explicit ShapeMesher(Mesh& mesh) : mesh(mesh) {}
  void Add(const Outlines& outlines, FillRule rule, const Paint& paint, const ShapeOptions& options = {});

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
  float inward = 0, outward = 1;  // how many pixels the edge's two sides move
  Tessellator tessellator;
  std::vector<std::uint32_t> vertexOf;  // the mesh's vertex for each point of the tessellator's result
};

}  // namespace engine
