#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/tween/SmoothLine.h"

#include <memory>
#include <vector>

namespace engine {

/// A curve along points or, if there are none, along the positions of its object's children. Positions on it are parts
/// of its length, from 0 to 1. Changes of the points take effect at once.
class Spline : public Component {
 public:
  std::vector<SplinePoint> points;  // in its object's space
  SplineKind kind = SplineKind::Hermite;

  // Positions and lengths in the world.
  glm::vec3 At(float part) const;
  float Length(float from = 0, float to = 1) const;
  /// The position on the spline that is nearest to a point, between `from` and `to`.
  float Project(glm::vec2 point, float from = 0, float to = 1) const;

  /// The line in its object's space. Each change of the points creates a new one.
  const std::shared_ptr<const SmoothLine>& Line() const;

 private:
  mutable std::shared_ptr<const SmoothLine> line;
  mutable std::vector<SplinePoint> linePoints;
  mutable SplineKind lineKind{};
};
ENGINE_DESCRIBE(Spline, (Component), (points, kind))

/// Moves its object along a spline, and stays at the end.
class SplineFollower : public Component {
 public:
  Ref<Spline> spline;
  float speed = 1;  // units of the world a second
  bool follow = true;
  float clipFrom = 0, clipTo = 1;  // it only moves between these positions on the spline

  Event<> OnEndReached;

  float Part() const { return part; }
  /// Moves the object to a position on the spline.
  void SetPart(float value);

  void OnFrame() override;

 private:
  float part = 0;
};
ENGINE_DESCRIBE(SplineFollower, (Component), (spline, speed, follow, clipFrom, clipTo, SetPart))

}  // namespace engine
