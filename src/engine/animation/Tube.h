#pragma once

#include "engine/animation/Spline.h"
#include "engine/stage/Graphic.h"

#include <memory>

namespace engine {

struct Mesh;

/// A band with round ends along a spline, as wide as the spline's points say: ink that follows a finger.
/// Only for opaque colours, because it overlaps itself in sharp turns.
class Tube : public Graphic {
 public:
  float width = 1;                 // the width at points of size 1
  float clipFrom = 0, clipTo = 1;  // it is only drawn between these positions on the spline
  Ref<Spline> spline;              // default: the spline on its object, or the nearest one above

  Spline& Path() const;

  Box LocalBounds() const override;
  void Draw(DrawList& list, const Place& place) const override;

 private:
  const std::shared_ptr<const Mesh>& Band() const;

  struct Recipe {
    std::shared_ptr<const SmoothLine> line;
    float width = 0, from = 0, to = 0;
    friend bool operator==(const Recipe&, const Recipe&) = default;
  };
  mutable Recipe madeFrom;
  mutable std::shared_ptr<const Mesh> made;
};
ENGINE_DESCRIBE(Tube, (Graphic), (width, clipFrom, clipTo, spline))

}  // namespace engine
