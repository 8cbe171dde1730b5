/*
 * Moves a camera by dragging, by the glide after a drag, or towards a given point. All three end
 * in MoveCamera, which drops the axes that aren't allowed and then clamps the view to the area.
 * The state decides which source counts: input only while draggable, the glide to a target only
 * while moving to a position. Initialize has to find the camera before anything can move.
 */
#include "lesson/stage/camera/CameraController2D.h"

#include "common/log/LKLogger.h"
#include "engine/run/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <glm/geometric.hpp>

namespace ZM::LK::Core {
namespace {

// Units per frame.
constexpr float kSlowestGlide = 0.05f;
constexpr float kStepToTarget = 0.1f;

glm::vec2 Allowed(glm::vec2 step, CameraMoveType type) {
  if (type == CameraMoveType::Free) return step;
  const bool alongX =
      type == CameraMoveType::AlongAxis ? std::abs(step.x) > std::abs(step.y) : type == CameraMoveType::AlongXAxis;
  return alongX ? glm::vec2(step.x, 0) : glm::vec2(0, step.y);
}

}  // namespace

void CameraController2D::OnStarted() {
  const CameraDriveType drive = cameraSettings.DriveType;
  // With the other drive types the owner has to call Initialize and enable the controller.
  if (drive != CameraDriveType::Auto && drive != CameraDriveType::AutoStart) return;
  Initialize();
  ToggleEnable(true);
}

void CameraController2D::Initialize() {
  // A second call would subscribe to the input twice.
  if (myCamera) return;
  myCamera = Object().GetBelow<engine::Camera>();
  if (!myCamera) return Inkleaf::LKLogger::LogError("CameraController: no camera found under " + Object().Name() + ".");
  eventBridge.AddInputEvent(engine::Bind(this, &CameraController2D::OnInput));
}

bool CameraController2D::SetState(CameraState state, bool forceChange) {
  // A disabled controller is woken only by force, so a gliding MoveTo has no effect on it.
  if (currentState == CameraState::Disable && state != currentState && !forceChange) return false;
  if (std::exchange(currentState, state) != state) {
    // A glide or half a drag from the old state must not carry over into the new one.
    releaseVelocity.reset();
    touchData.Clear();
  }
  return true;
}

void CameraController2D::OnInput(const CameraInputInfo& input) {
  if (!IsEnabled() || currentState != CameraState::Draggable) return;
  if (input.Phase == CameraInputEventPhase::Touching) {
    const glm::vec2 step = GetWorldPositionByScreenPosition(input.DeltaPosition);
    touchData.Append(step);
    // The camera goes against the finger, so that the scene appears to follow it.
    MoveCamera(-step);
  } else if (input.Phase == CameraInputEventPhase::End && !touchData.IsEmpty()) {
    // The average of the recorded steps evens out a jerky last one.
    releaseVelocity = -touchData.Average();
    touchData.Clear();
  }
}

void CameraController2D::OnFrame() {
  const CameraDriveType drive = cameraSettings.DriveType;
  if (drive == CameraDriveType::Auto || drive == CameraDriveType::AutoUpdate) DoUpdate();
}

void CameraController2D::DoUpdate() {
  if (currentState == CameraState::MovingToPosition) return GlideToTarget();
  if (!releaseVelocity) return;
  MoveCamera(*releaseVelocity);
  const float speed = glm::length(*releaseVelocity);
  // At speed 0.5, an acceleration of 1 and a frame of 0.02 seconds leave 0.48. Scaling by the
  // ratio below keeps the direction.
  const float slower = speed - cameraSettings.ReleaseAcceleration * engine::Time::Delta();
  if (slower < kSlowestGlide) return releaseVelocity.reset();
  *releaseVelocity *= slower / speed;
}

void CameraController2D::GlideToTarget() {
  const glm::vec2 from = Place();
  // The goal is clamped first, so a target near the border becomes a place the camera can reach.
  const glm::vec2 goal = cameraSettings.MoveArea->GetClampPosition(targetMovePosition, myCamera->HalfView() * 2.f);
  const glm::vec2 way = Allowed(goal - from, cameraSettings.MoveType);
  const float left = glm::length(way);
  // A way of 0.25 takes steps of 0.1, 0.1 and 0.05. A way of 0 takes the second branch and isn't
  // divided.
  MoveCamera(left > kStepToTarget ? way * (kStepToTarget / left) : way);
  // Arrival is judged by the camera standing still, which also ends a glide that can't get any
  // further.
  if (glm::distance(from, Place()) < 1e-4f) SetState(CameraState::Draggable, false);
}

void CameraController2D::MoveTo(glm::vec2 targetPosition, bool immediately) {
  if (immediately) return myCamera->GetTransform().SetPosition({targetPosition, 0});
  if (SetState(CameraState::MovingToPosition, false)) targetMovePosition = targetPosition;
}

void CameraController2D::MoveCamera(glm::vec2 deltaPosition) {
  if (currentState == CameraState::Disable) return;
  SetPlace(Place() + Allowed(deltaPosition, cameraSettings.MoveType));
  ClampCameraPosition();
}

void CameraController2D::ClampCameraPosition() {
  SetPlace(cameraSettings.MoveArea->GetClampPosition(Place(), myCamera->HalfView() * 2.f));
}

glm::vec2 CameraController2D::GetWorldPositionByScreenPosition(glm::vec2 screenPosition) const {
  // With a view 16 units wide on a screen of 1600 pixels, 100 pixels make 1 unit.
  return myCamera->HalfView() * 2.f * screenPosition / glm::vec2(engine::Screen::Size());
}

glm::vec2 CameraController2D::Place() const { return myCamera->GetTransform().Position(); }

void CameraController2D::SetPlace(glm::vec2 place) {
  engine::Transform& camera = myCamera->GetTransform();
  camera.SetPosition({place, camera.Position().z});
}

}  // namespace ZM::LK::Core
