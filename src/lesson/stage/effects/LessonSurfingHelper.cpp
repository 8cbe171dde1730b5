#include "lesson/stage/effects/LessonSurfingHelper.h"

#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"

namespace ZM::LK::Core {

void LessonSurfingHelper::OnStarted() {
  originalWaveHeight = moveInSin->WaveHeight;
  originalYOffset = moveInSin->WorldYOffset;
  scalePointDistance = waveScaleParent->transform.Position().y;
  moveInSin->WaveSpeed = moveSpeed;
  if (wavePeriod <= 0) return;
  engine::Tween::Value(this, 1, maxWaveScale, wavePeriod / 2, &LessonSurfingHelper::SetScale)
      .Ease(engine::Ease::InOutQuad)
      .Loops(engine::Tween::Endless, engine::Loop::BackAndForth);
}

void LessonSurfingHelper::SetScale(float scale) {
  const glm::vec3 before = waveScaleParent->transform.LocalScale();
  waveScaleParent->transform.SetLocalScale({before.x, scale, before.z});
  moveInSin->WaveHeight = originalWaveHeight * scale;
  moveInSin->WorldYOffset = scalePointDistance - (scalePointDistance - originalYOffset) * scale;
}

void LessonSurfingHelper::OnFrame() {
  const float row = waveModelLength * static_cast<float>(waveModels.size());
  for (const auto& tile : waveModels) {
    glm::vec3 place = tile->transform.LocalPosition();
    place.x += moveSpeed * engine::Time::Delta();
    if (std::abs(place.x) > Border()) place.x -= std::copysign(row, place.x);
    tile->transform.SetLocalPosition(place);
  }
}

glm::vec3 LessonSurfingHelper::Outermost(float side) const {
  glm::vec3 found{-side * Border(), 0, 0};
  for (const auto& tile : waveModels) {
    if (const glm::vec3 place = tile->transform.LocalPosition(); place.x * side > found.x * side) found = place;
  }
  return found;
}

}  // namespace ZM::LK::Core
