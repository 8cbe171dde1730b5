#pragma once

#include "common/motion/MoveInSinCurve.h"

namespace ZM::LK::Core {

/// An endless sea: a row of tiles that moves past, swells and sinks, and carries what floats on it.
class LessonSurfingHelper : public engine::Component {
 public:
  float moveSpeed = 0;
  float wavePeriod = 0;  // seconds of a swell, up and down
  float maxWaveScale = 3;
  engine::Ref<engine::SceneObject> waveScaleParent;
  engine::Ref<Inkleaf::MoveInSinCurve> moveInSin;
  std::vector<engine::Ref<engine::SceneObject>> waveModels;
  float waveModelLength = 1;

  void SetScale(float scale);
  // Local positions of the outermost tiles.
  glm::vec3 GetLeftModelPosition() const { return Outermost(-1); }
  glm::vec3 GetRightModelPosition() const { return Outermost(1); }

  void OnStarted() override;
  void OnFrame() override;

 private:
  float Border() const { return 1.5f * waveModelLength; }
  glm::vec3 Outermost(float side) const;

  float originalWaveHeight = 0, originalYOffset = 0, scalePointDistance = 0;
};
ENGINE_DESCRIBE(LessonSurfingHelper, (engine::Component),
                (moveSpeed, wavePeriod, maxWaveScale, waveScaleParent, moveInSin, waveModels, waveModelLength))

}  // namespace ZM::LK::Core
