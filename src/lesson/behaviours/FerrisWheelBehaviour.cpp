#include "lesson/behaviours/FerrisWheelBehaviour.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <algorithm>

namespace ZM::LK::Lesson {

void FerrisWheelBehaviour::OnStarted() {
  if (!autoPlay) return;
  playing = true;
  currentSpeed = targetSpeed = speed;
}

void FerrisWheelBehaviour::DoMyInteractLogic() {
  playing = !playing;
  ToggleRotating(playing);
  DoMyInteractFinish();
}

void FerrisWheelBehaviour::OnFrame() {
  const float seconds = engine::Time::Delta(), most = std::abs(acceleration) * seconds;
  currentSpeed += std::clamp(targetSpeed - currentSpeed, -most, most);
  if (currentSpeed <= 0) return;
  engine::Transform& wheel = Required(rotateCenter, "rotateCenter").transform;
  wheel.SetLocalRotation(
      glm::normalize(wheel.LocalRotation() * engine::RotationFromAngles({0, 0, currentSpeed * seconds})));
  for (const auto& cabin : transformsDontRotate) {
    if (cabin) cabin->transform.SetAngles({0, 0, 0});
  }
}

}  // namespace ZM::LK::Lesson
