#include "common/motion/MoveInSinCurve.h"

#include "common/collections/CommonCollections.h"
#include "engine/scene/Time.h"

#include <numbers>

namespace Inkleaf {

void MoveInSinCurve::AddSurfingObject(engine::SceneObject& object) {
  CommonUtils::AddNoRepeat(attachedObjects, engine::Ref(&object));
}

void MoveInSinCurve::OnLateFrame() {
  if (WaveLength == 0) return;
  currentOffset =
      std::fmod(currentOffset - WaveSpeed * engine::Time::Delta(), 2 * std::numbers::pi_v<float> * WaveLength);
  for (const auto& object : attachedObjects) {
    if (!object) continue;
    const glm::vec3 place = object->transform.Position();
    const float phase = (currentOffset + place.x) / WaveLength;
    object->transform.SetPosition({place.x, std::sin(phase) * WaveHeight + WorldYOffset, place.z});
    object->transform.SetAngles({0, 0, glm::degrees(std::atan(std::cos(phase) * WaveHeight / WaveLength))});
  }
}

}  // namespace Inkleaf
