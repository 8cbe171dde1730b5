#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/tween/SmoothLine.h"

#include <vector>

namespace engine {

/// A smooth curve through the places of its object's children. Its parts, from 0 to 1, are parts of its length.
class Spline : public Component {
 public:
  /// In the world.
  glm::vec3 At(float part) const { return Line().At(part); }
  float Length(float from = 0, float to = 1) const { return Line().Length() * (to - from); }

 private:
  const SmoothLine& Line() const;

  mutable std::vector<glm::vec3> points;
  mutable SmoothLine line;  // through these
};
ENGINE_DESCRIBE(Spline, (Component), ())

/// Moves its object along a spline, and stays at the end.
class SplineFollower : public Component {
 public:
  Ref<Spline> spline;
  float speed = 1;  // units of the world a second
  bool follow = true;

  float Part() const { return part; }
  /// Puts it there.
  void SetPart(float value);

  void OnFrame() override;

 private:
  float part = 0;
};
ENGINE_DESCRIBE(SplineFollower, (Component), (spline, speed, follow, SetPart))

}  // namespace engine
