#pragma once

#include "common/math/DataStatistics.h"
#include "engine/stage/Camera.h"
#include "lesson/stage/camera/BoxArea2D.h"
#include "lesson/touch/ZMInputEventBridge.h"

#include <optional>

namespace ZM::LK::Core {

enum class CameraMoveType { Free, AlongAxis, AlongXAxis, AlongYAxis };
ENGINE_DESCRIBE_ENUM(CameraMoveType, Free, AlongAxis, AlongXAxis, AlongYAxis)

/// What a controller does without calls from its owner: both start and move on each frame, only one of them, or
/// neither.
enum class CameraDriveType { Auto, AutoStart, AutoUpdate, Manuel };
ENGINE_DESCRIBE_ENUM(CameraDriveType, Auto, AutoStart, AutoUpdate, Manuel)

enum class CameraState { Draggable, MovingToPosition, Disable };

struct CameraSettings {
  CameraMoveType MoveType = CameraMoveType::Free;
  CameraDriveType DriveType = CameraDriveType::Auto;
  float ReleaseAcceleration = 1;  // how much slower the glide gets in a second, in units per frame
  engine::Ref<BoxArea2D> MoveArea;
};
ENGINE_DESCRIBE(CameraSettings, (), (MoveType, DriveType, ReleaseAcceleration, MoveArea))

/// Lets a finger drag the camera across a scene that is wider than the screen. When the finger lets go, the camera
/// glides on a little. The camera is on the same object or below it.
class CameraController2D : public engine::Component {
 public:
  CameraSettings cameraSettings;

  void Initialize();
  /// Moves the camera for one frame. For owners of a controller that doesn't do so by itself.
  void DoUpdate();

  CameraState State() const { return currentState; }
  void ToggleEnable(bool enable) { SetState(enable ? CameraState::Draggable : CameraState::Disable, true); }
  /// Returns false if the controller is disabled and the change isn't forced.
  bool SetState(CameraState state, bool forceChange);

  /// `immediately` puts the camera exactly there; otherwise it glides as near as the area allows.
  void MoveTo(glm::vec2 targetPosition, bool immediately);
  void MoveCamera(glm::vec2 deltaPosition);
  void MoveCameraTo(glm::vec2 targetPosition) { MoveCamera(targetPosition - Place()); }
  void ClampCameraPosition();
  /// Converts a movement on the screen into one in the world.
  glm::vec2 GetWorldPositionByScreenPosition(glm::vec2 screenPosition) const;

  void OnStarted() override;
  void OnFrame() override;
  void OnDestroyed() override { eventBridge.CleanInputEvent(); }

 private:
  void OnInput(const CameraInputInfo& input);
  void GlideToTarget();
  glm::vec2 Place() const;
  void SetPlace(glm::vec2 place);

  engine::Ref<engine::Camera> myCamera;
  ZMInputEventBridge eventBridge;
  CameraState currentState = CameraState::Disable;
  Inkleaf::DataStatistics<glm::vec2> touchData{5};
  std::optional<glm::vec2> releaseVelocity;
  glm::vec2 targetMovePosition{0};
};
ENGINE_DESCRIBE(CameraController2D, (engine::Component), (cameraSettings, Initialize, ToggleEnable))

}  // namespace ZM::LK::Core
