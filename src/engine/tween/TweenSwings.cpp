#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/tween/Tweens.h"

#include <algorithm>
#include <cmath>

// Shakes and punches: swings away from a resting place, and back to it at the end.

namespace engine {
namespace {

using Points = std::vector<glm::vec3>;

int Count(int vibrato, double seconds) { return std::clamp(static_cast<int>(vibrato * seconds), 2, 1000); }

// Returns the turning points of a shake. The last one is the resting position.
Points ShakePoints(glm::vec3 strength, double seconds, const Swing& swing) {
  auto& random = Tweens::Get().random;
  std::uniform_real_distribution<float> stray(0, glm::radians(swing.randomness) / 2);
  const int count = Count(swing.vibrato, seconds);
  Points points;
  for (int i = 0; i < count; ++i) {
    const float fade = swing.fadeOut ? 1 - static_cast<float>(i) / static_cast<float>(count) : 1;
    glm::vec3 point = strength * (i % 2 ? -fade : fade);
    if (swing.randomness > 0) {
      for (int axis = 0; axis < 3; ++axis) point[axis] *= std::cos(stray(random));
      if (strength.x != 0 && random() % 2) point.y = -point.y;  // otherwise it would always move along one diagonal
    }
    points.push_back(point);
  }
  points.emplace_back(0);
  return points;
}

Points PunchPoints(glm::vec3 by, double seconds, int vibrato, float elasticity) {
  const int count = Count(vibrato, seconds);
  Points points;
  for (int i = 0; i < count; ++i) {
    points.push_back(by * ((1 - static_cast<float>(i) / static_cast<float>(count)) * (i % 2 ? -elasticity : 1)));
  }
  points.emplace_back(0);
  return points;
}

glm::vec3 Between(const Points& points, float part) {
  const float place = glm::clamp(part, 0.f, 1.f) * static_cast<float>(points.size());
  const std::size_t index = std::min(static_cast<std::size_t>(place), points.size() - 1);
  const glm::vec3 from = index == 0 ? glm::vec3(0) : points[index - 1];
  return glm::mix(from, points[index], Eased(Ease::InOutSine, place - static_cast<float>(index)));
}

Tween SwingPosition(SceneObject& object, Points points, double seconds) {
  return Tween::Run(
             object, seconds, [](SceneObject& of) { return of.transform.LocalPosition(); },
             [points = std::move(points)](SceneObject& of, glm::vec3 rest, float part) {
               of.transform.SetLocalPosition(rest + Between(points, part));
             })
      .Ease(Ease::Linear);
}

Tween SwingScale(SceneObject& object, Points points, double seconds) {
  return Tween::Run(
             object, seconds, [](SceneObject& of) { return of.transform.LocalScale(); },
             [points = std::move(points)](SceneObject& of, glm::vec3 rest, float part) {
               of.transform.SetLocalScale(rest + Between(points, part));
             })
      .Ease(Ease::Linear);
}

Tween SwingRotation(SceneObject& object, Points points, double seconds) {
  return Tween::Run(
             object, seconds, [](SceneObject& of) { return of.transform.LocalRotation(); },
             [points = std::move(points)](SceneObject& of, glm::quat rest, float part) {
               of.transform.SetLocalRotation(rest * RotationFromAngles(Between(points, part)));
             })
      .Ease(Ease::Linear);
}

}  // namespace

Tween Tween::ShakePosition(SceneObject& object, glm::vec3 strength, double seconds, Swing swing) {
  return SwingPosition(object, ShakePoints(strength, seconds, swing), seconds);
}
Tween Tween::ShakeRotation(SceneObject& object, glm::vec3 degrees, double seconds, Swing swing) {
  return SwingRotation(object, ShakePoints(degrees, seconds, swing), seconds);
}
Tween Tween::ShakeScale(SceneObject& object, glm::vec3 strength, double seconds, Swing swing) {
  return SwingScale(object, ShakePoints(strength, seconds, swing), seconds);
}
Tween Tween::PunchPosition(SceneObject& object, glm::vec3 by, double seconds, int vibrato, float elasticity) {
  return SwingPosition(object, PunchPoints(by, seconds, vibrato, elasticity), seconds);
}
Tween Tween::PunchRotation(SceneObject& object, glm::vec3 degrees, double seconds, int vibrato, float elasticity) {
  return SwingRotation(object, PunchPoints(degrees, seconds, vibrato, elasticity), seconds);
}
Tween Tween::PunchScale(SceneObject& object, glm::vec3 by, double seconds, int vibrato, float elasticity) {
  return SwingScale(object, PunchPoints(by, seconds, vibrato, elasticity), seconds);
}

}  // namespace engine
