#pragma once

#include "engine/stage/Graphic.h"

#include <memory>
#include <vector>

namespace engine {

struct Mesh;

/// A line straight from point to point, with round ends and corners: a thread, a trail, a dashed way.
class Polyline : public Graphic {
 public:
  std::vector<glm::vec2> points;
  float width = 0.1f;
  std::vector<float> dashes;  // alternating lengths of lines and gaps; empty: a solid line
  bool closed = false;
  bool inWorld = false;  // the points are positions in the world, independent of its object

  Box LocalBounds() const override;
  void Draw(DrawList& list, const Place& place) const override;

 private:
  const std::shared_ptr<const Mesh>& Trace() const;

  struct Recipe {
    std::vector<glm::vec2> points;
    float width = 0;
    std::vector<float> dashes;
    bool closed = false;
  };
  mutable Recipe madeFrom;
  mutable std::shared_ptr<const Mesh> made;
};
ENGINE_DESCRIBE(Polyline, (Graphic), (points, width, dashes, closed, inWorld))

}  // namespace engine
