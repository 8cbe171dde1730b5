#include "engine/animation/Spline.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <glm/common.hpp>

#include <stdexcept>

namespace engine {

const SmoothLine& Spline::Line() const {
  std::vector<glm::vec3> now;
  for (const SceneObject* child : Object().Children()) now.push_back(child->transform.Position());
  if (now.empty()) throw std::logic_error(Object().Path() + ": a spline needs children to lead through");
  if (now != points) {
    line = SmoothLine(now);
    points = std::move(now);
  }
  return line;
}

void SplineFollower::SetPart(float value) {
  part = glm::clamp(value, 0.f, 1.f);
  if (spline) GetTransform().SetPosition(spline->At(part));
}

void SplineFollower::OnFrame() {
  if (!follow || !spline) return;
  const float length = spline->Length();
  SetPart(length > 0 ? part + speed * Time::Delta() / length : 1);
}

}  // namespace engine
