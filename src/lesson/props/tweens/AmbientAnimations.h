#pragma once

#include "engine/tween/Tween.h"
#include "lesson/chains/TimelineBehaviour.h"

#include <glm/vec3.hpp>

#include <vector>

namespace ZM::LK::Core {

/// Scenery that moves while nothing happens. A timeline event stops it with "stop" and starts it with
/// anything else.
class AmbientAnimation : public TimelineBehaviour {
 public:
  bool autoStart = true;

  virtual void Play() = 0;
  virtual void Stop();

  void OnStarted() override;
  void OnStart(const std::string& eventName, const std::string& eventParam) override;
};
ENGINE_DESCRIBE(AmbientAnimation, (TimelineBehaviour), (autoStart, Play, Stop))

/// Sways to and fro: now and then, or without a pause.
class WaveAnimation : public AmbientAnimation {
 public:
  float degree = 5;
  float duration = 0.2f;
  bool random = true;

  /// Sways around the angles that the object had at the first call.
  void Wave();
  void Play() override { Wave(); }

 private:
  void WaveOnce();
  void WaveLoop();

  engine::Tween swaying;
  glm::vec3 rest{0};
  bool begun = false;
};
ENGINE_DESCRIBE(WaveAnimation, (AmbientAnimation), (degree, duration, random))

/// Grows and shrinks, a second each way, from a scale of 1. To show it larger, scale its parent.
class BreathAnimation : public AmbientAnimation {
 public:
  float frequency = 1;  // despite its name, how many times its size it grows to

  void Play() override;
  void Stop() override;
};
ENGINE_DESCRIBE(BreathAnimation, (AmbientAnimation), (frequency))

/// Clouds drift to the right and come back on the left.
class CloudAnimator : public engine::Component {
 public:
  std::vector<engine::Ref<engine::SceneObject>> clouds;
  engine::Ref<engine::SceneObject> leftBoarder, rightBoarder;
  float speed = 0.1f;
  glm::vec3 velocity{0};

  void OnFrame() override;
};
ENGINE_DESCRIBE(CloudAnimator, (engine::Component), (clouds, leftBoarder, rightBoarder, speed, velocity))

/// A tree in a light wind.
class TreeAnimator : public engine::Component {
 public:
  void OnStarted() override;
};
ENGINE_DESCRIBE(TreeAnimator, (engine::Component), ())

}  // namespace ZM::LK::Core
