#include "engine/animation/Spline.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <algorithm>
#include <stdexcept>

namespace engine {

const std::shared_ptr<const SmoothLine>& Spline::Line() const {
  std::vector<SplinePoint> ofChildren;
  if (points.empty()) {
    for (const SceneObject* child : Object().Children()) ofChildren.push_back({child->transform.LocalPosition()});
  }
  const std::vector<SplinePoint>& now = points.empty() ? ofChildren : points;
  if (now.empty()) throw std::logic_error(Object().Path() + ": a spline needs points or children to lead through");
  if (now != linePoints || kind != lineKind) {
    line = std::make_shared<const SmoothLine>(now, kind);
    linePoints = now;
    lineKind = kind;
  }
  return line;
}

glm::vec3 Spline::At(float part) const { return GetTransform().ToWorld(Line()->At(part)); }

float Spline::Length(float from, float to) const {
  const auto corners = Line()->Between(std::min(from, to), std::max(from, to));
  const glm::mat3 toWorld(GetTransform().Matrix());
  float length = 0;
  for (std::size_t i = 1; i < corners.size(); ++i) {
    length += glm::length(toWorld * (corners[i].position - corners[i - 1].position));
  }
  return from <= to ? length : -length;
}

float Spline::Project(glm::vec2 point, float from, float to) const {
  return Line()->Project(GetTransform().InPlane(point), from, to);
}

void SplineFollower::SetPart(float value) {
  part = std::min(std::max(value, clipFrom), clipTo);
  if (spline) GetTransform().SetPosition(spline->At(part));
}

void SplineFollower::OnFrame() {
  if (!follow || !spline) return;
  const float length = spline->Length(), before = part;
  SetPart(length > 0 ? part + speed * Time::Delta() / length : 1);
  if (before < clipTo && part >= clipTo) OnEndReached();
}

}  // namespace engine
