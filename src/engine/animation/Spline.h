#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/tween/SmoothLine.h"

#include <memory>
#include <vector>

namespace engine {

/// A curve led by points, or without any by the places of its object's children. Its parts, from 0 to 1, are parts
/// of its length. It follows every change of its points at once.
class Spline : public Component {
 public:
  std::vector<SplinePoint> points;  // in its object's space
  SplineKind kind = SplineKind::Hermite;

  // In the world.
  glm::vec3 At(float part) const;
  float Length(float from = 0, float to = 1) const;
  /// The part that is nearest to a point, among those from one to another.
  float Project(glm::vec2 point, float from = 0, float to = 1) const;

  /// In its object's space. Another one after each change.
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
  float clipFrom = 0, clipTo = 1;  // it keeps between these parts

  Event<> OnEndReached;

  float Part() const { return part; }
  /// Puts it there.
  void SetPart(float value);

  void OnFrame() override;

 private:
  float part = 0;
};
ENGINE_DESCRIBE(SplineFollower, (Component), (spline, speed, follow, clipFrom, clipTo, SetPart))

}  // namespace engine
