#pragma once

#include "lesson/chains/FinishListener.h"

#include <vector>

namespace ZM::LK::Lesson {

/// A turning wheel whose cabins stay upright. Each run lets it slow down or start again.
class FerrisWheelBehaviour : public Core::TapInteractListener {
 public:
  bool autoPlay = true;
  float speed = 0;         // degrees per second
  float acceleration = 0;  // gained or lost per second
  engine::Ref<engine::SceneObject> rotateCenter;
  std::vector<engine::Ref<engine::SceneObject>> transformsDontRotate;

  void ToggleRotating(bool on) { targetSpeed = on ? speed : 0; }

  void DoMyInteractLogic() override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  bool playing = false;
  float currentSpeed = 0, targetSpeed = 0;
};
ENGINE_DESCRIBE(FerrisWheelBehaviour, (Core::TapInteractListener),
                (autoPlay, speed, acceleration, rotateCenter, transformsDontRotate, ToggleRotating))

}  // namespace ZM::LK::Lesson
