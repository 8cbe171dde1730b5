#pragma once

#include "engine/stage/Camera.h"

namespace Inkleaf {

/// Puts its object of the world at a place of the screen, clear of notches.
class AutoFitScreen : public engine::Component {
 public:
  glm::vec2 viewPosition{0};                   // from 0, 0 in the lower left corner to 1, 1
  engine::Ref<engine::Camera> overrideCamera;  // in place of the main one
  bool useSafeArea = true;

  /// Once it is created, when the screen changes, and whenever somebody asks.
  void UpdatePosition();
  /// The place, and how far away from the camera.
  virtual glm::vec3 GetViewPosition(float distanceToCamera) const { return {viewPosition, distanceToCamera}; }

  void OnCreated() override;
  void OnStarted() override;

 private:
  engine::Camera* Viewer() const { return overrideCamera ? overrideCamera.Get() : engine::Camera::Main(); }

  engine::Ref<engine::Camera> camera;  // for which it was placed
};
ENGINE_DESCRIBE(AutoFitScreen, (engine::Component), (viewPosition, overrideCamera, useSafeArea, UpdatePosition))

}  // namespace Inkleaf
