#include "input/drag/ZMDrag.h"

#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "input/ZMInput.h"
#include "input/drag/ZMDragManager.h"
#include "input/drag/ZMDragModes.h"
#include "input/gestures/ZMGestureRecognizer.h"

#include <algorithm>

namespace Inkleaf {
namespace {

constexpr float kSlip = 0.7f;      // centimetres that a small finger slides in a tap
constexpr float kHeldSlip = 0.4f;  // and in a long one: it may be a short drag
constexpr double kTapTime = 0.5;   // seconds
// A finger is in motion if it has gone so far, in centimetres, within so many seconds. Small children drag slowly.
constexpr float kMotion = 0.2f;
constexpr double kMotionTime = 0.08;

float Centimetres(glm::vec2 pixels) { return ZMGestureRecognizer::ScreenPixelsToCM(glm::length(pixels)); }

}  // namespace

ZMDrag::ZMDrag() = default;
ZMDrag::~ZMDrag() = default;

void ZMDrag::OnCreated() {
  if (settings.raycastReceivers.empty()) {
    if (auto* own = Object().Get<ZMRaycastReceiver>()) {
      settings.raycastReceivers.emplace_back(own);
    } else {
      engine::log::Error("Please specify raycast receiver for {}", Object().Name());
    }
  }
  for (const auto& receiver : settings.raycastReceivers) {
    if (receiver) receiver->OnTouch.Add(this, &ZMDrag::ForceStartDragging);
  }
  ZMInput::Instance().OnTouchUp.Add(this, &ZMDrag::HandleTouchUp);
  ZMDragManager::Instance();  // a touch may start the drag in its first frame
  SetMode(settings.dragModeType);
}

void ZMDrag::OnDestroyed() {
  if (auto* manager = engine::World::Get().ExistingPersistent<ZMDragManager>()) manager->Forget(*this);
}

void ZMDrag::RemoveAllListeners() {
  ForceStopDragging();
  if (auto* input = engine::World::Get().ExistingPersistent<ZMInput>())
    input->OnTouchUp.Remove(this, &ZMDrag::HandleTouchUp);
  for (const auto& receiver : settings.raycastReceivers) {
    if (receiver) receiver->OnTouch.Remove(this, &ZMDrag::ForceStartDragging);
  }
}

void ZMDrag::SetMode(ZMDragModeType type) {
  const bool moves = type == ZMDragModeType::MovePhysics;
  if ((moves || type == ZMDragModeType::RotatePhysics) && !HasRigidbody()) {
    engine::log::Error("To enable DragModePhysics, gameobject {} needs a rigidbody2D component", Object().Name());
    if (dragMode) return;
    type = moves ? ZMDragModeType::MoveTransform : ZMDragModeType::RotateTransform;  // what an author may have meant
  }
  dragMode = ZMDragMode::Make(*this, type);
  settings.dragModeType = type;
}

void ZMDrag::ForceStartDragging(const ZMRaycastHit& hit) {
  if (std::ssize(touches) >= settings.maxTouches) return;
  touches.push_back(hit.touch);
  slippedUntil = 0;
  movedTo = hit.touch->touchPosition;
  if (dragState == DragState::Idle) downPosition = movedTo, downAt = engine::Time::Now();
  ZMDragManager::Instance().EachFrame(*this, true);
  if (!settings.keepInitialTouchScreenOffset) return;
  const engine::Camera& camera = RaycastCamera();
  initialOffset =
      camera.ToWorld(hit.camera->ToScreen(GetTransform().Position())) - camera.ToWorld(hit.touch->touchPosition);
}

void ZMDrag::HandleTouchUp(ZMTouch& touch) {
  const bool wasNewest = !touches.empty() && touches.back() == &touch;
  std::erase(touches, &touch);
  if (!wasNewest) return;
  const double now = engine::Time::Now();
  onlyTapped = Centimetres(touch.touchPosition - downPosition) < (now < downAt + kTapTime ? kSlip : kHeldSlip);
  const bool ends = touches.empty() && dragState == DragState::Dragging && settings.autoStartStop;
  const bool isMoving = touch.touchPhase == engine::TouchPhase::Ended && now < movedAt + kMotionTime;
  if (ends && isMoving && !onlyTapped && settings.slipTime > 0) slippedUntil = now + settings.slipTime;
  if (touches.empty() && !HasSlipped()) ZMDragManager::Instance().EachFrame(*this, false);
  totalDistance = 0;
  initialOffset = glm::vec3(0);
  if (ends && !HasSlipped()) StopDragging();
}

void ZMDrag::ForceStopDragging() {
  if (!engine::World::IsRunning()) return;
  const auto lifted = touches;
  for (const engine::Ref<ZMTouch>& touch : lifted) HandleTouchUp(*touch);
  if (HasSlipped()) StopDragging();
}

void ZMDrag::StartDragging() {
  if (dragState == DragState::Dragging) return engine::log::Error("You are already dragging this object.");
  dragState = DragState::Dragging;
  dragMode->StartDragging();
  if (dragMode->HasZMFixedUpdate()) ZMDragManager::Instance().EachStep(*this, true);
  OnDragStart(*this);
  const ZMDragAreaController2D& area = DragAreaController();
  if (area.CollidersCount() == 0 && !area.fallbackPlane) {
    engine::log::Warning("You didn't assign any drag colliders or fallback plane to DragAreaController on {}",
                         Object().Name());
  }
}

void ZMDrag::StopDragging() {
  if (dragState == DragState::Idle) return engine::log::Error("This object is not being dragged.");
  dragState = DragState::Idle;
  if (std::exchange(slippedUntil, 0) > 0) ZMDragManager::Instance().EachFrame(*this, false);
  target.reset();
  dragMode->StopDragging();
  ZMDragManager::Instance().EachStep(*this, false);
  OnDragEnd(*this);
}

void ZMDrag::ZMUpdate() {
  if (dragState == DragState::Idle) {
    totalDistance += glm::length(touches.back()->deltaPosition);
    const float threshold = settings.startDistanceThreshold;
    if (settings.autoStartStop && (threshold == 0 || ZMGestureRecognizer::ScreenPixelsToCM(totalDistance) > threshold))
      StartDragging();
    return;
  }
  if (HasSlipped()) {
    if (engine::Time::Now() >= slippedUntil) return StopDragging();
  } else {
    target = FindTarget();
    const glm::vec2 finger = touches.back()->touchPosition;
    if (Centimetres(finger - movedTo) > kMotion) movedTo = finger, movedAt = engine::Time::Now();
  }
  dragMode->ZMUpdate(target);
  if (settings.dragModeType == ZMDragModeType::MoveTransform ||
      settings.dragModeType == ZMDragModeType::RotateTransform)
    OnDragging(*this);
}

void ZMDrag::ZMFixedUpdate() {
  dragMode->ZMFixedUpdate(target);
  if (settings.dragModeType == ZMDragModeType::MovePhysics || settings.dragModeType == ZMDragModeType::RotatePhysics)
    OnDragging(*this);
}

const engine::Camera& ZMDrag::RaycastCamera() {
  if (!settings.raycastCamera) settings.raycastCamera = engine::Camera::Main();
  return *settings.raycastCamera;
}

std::optional<ZMDragTarget> ZMDrag::FindTarget() {
  auto found = DragAreaController().Raycast(RaycastCamera().ToWorld(touches.back()->touchPosition) + initialOffset);
  if (found && settings.customPivot.enabled) found->position -= GetTransform().Rotation() * settings.customPivot.pivot;
  return found;
}

}  // namespace Inkleaf
