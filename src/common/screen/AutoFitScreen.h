#pragma once

#include "engine/stage/Camera.h"

namespace Inkleaf {

/// Keeps its object at a position on the screen, clear of notches.
class AutoFitScreen : public engine::Component {
 public:
  glm::vec2 viewPosition{0};                   // from 0, 0 in the lower left corner to 1, 1
  engine::Ref<engine::Camera> overrideCamera;  // default: the main camera
  bool useSafeArea = true;

  /// Called automatically at its creation and when the screen changes.
  void UpdatePosition();
  /// The position on the screen, and the distance from the camera as z.
  virtual glm::vec3 GetViewPosition(float distanceToCamera) const { return {viewPosition, distanceToCamera}; }

  void OnCreated() override;
  void OnStarted() override;

 private:
  engine::Camera* Viewer() const { return overrideCamera ? overrideCamera.Get() : engine::Camera::Main(); }

  engine::Ref<engine::Camera> camera;  // the camera for which the object was placed
};
ENGINE_DESCRIBE(AutoFitScreen, (engine::Component), (viewPosition, overrideCamera, useSafeArea, UpdatePosition))

}  // namespace Inkleaf
