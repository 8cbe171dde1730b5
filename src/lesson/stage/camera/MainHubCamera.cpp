/*
 * Moves the hub camera by finger drag, arrow taps and zooms. A touch-down claims one finger,
 * OnFrame turns its movement into a clamped camera offset, and the touch-up hands the last offset
 * to TweenToTargetPoint, which picks the stop to glide to. Arrow taps and released drags both end
 * in MoveToPosition, which replaces the running glide and refreshes the arrows. Dragging and
 * gliding move the component's own object, while zooming moves the camera below it and keeps the
 * old view in zoomOutBackup. Initialize must come first, since it finds the camera and hooks up
 * the input.
 */
#include "lesson/stage/camera/MainHubCamera.h"

#include "common/objects/TransformExtensions.h"
#include "engine/tween/Sequence.h"
#include "lesson/props/sorting/SortingHelpers.h"

#include <algorithm>

namespace Inkleaf {
namespace {

constexpr double kZoomDuration = 0.75, kGlideDuration = 0.5, kArrowFade = 0.3;
constexpr float kTweenTrigger = 0.01f;  // units per frame; a faster drag decides the direction of the glide

}  // namespace

void MainHubCamera::Initialize() {
  SetUp(leftArrow, leftArrowVisual, -1);
  SetUp(rightArrow, rightArrowVisual, 1);
  currentPositionIndex = startPositionIndex;
  Object().transform.SetPosition(GetCameraReferencePosition(startPositionIndex));
  UpdateArrows(startPositionIndex);
  myCamera = Object().GetBelow<engine::Camera>();
  ZMInput::Instance().OnTouchDown.Add(this, &MainHubCamera::HandleOnTouchDown);
}

// An arrow without a picture is skipped here and gets no tap handler; its active flag is still
// kept up to date by ToggleVisual.
void MainHubCamera::SetUp(Arrow& arrow, const engine::Ref<engine::Picture>& visual, int step) {
  if (!visual) return;
  arrow.picture = visual;
  engine::SceneObject& object = visual->Object();
  object.GetOrAdd<engine::BoxCollider>();
  object.GetOrAdd<ZMRaycastReceiver>();
  object.GetOrAdd<ZM::LK::Core::Collider2DSortingHelper>().SetRenderer(visual.Get());
  auto& checker = object.GetOrAdd<ZM::LK::Core::TapChecker>();
  checker.OnTap.Add(this, [this, step](const auto&) { OnArrowTap(step); });
  checker.Setup();
}

void MainHubCamera::Arrow::ToggleVisual(bool on) {
  // The flag changes at once, so a tap during the fade-out is already refused by OnArrowTap.
  active = on;
  if (!picture) return;
  engine::Tween::KillAll(*picture);
  engine::Tween::Fade(*picture, on ? 1 : 0, kArrowFade);
}

void MainHubCamera::UpdateArrows(int index) {
  leftArrow.ToggleVisual(index > 0);
  // The size is cast to int and one is added to the index, so nothing is subtracted from an
  // unsigned size. With three stops, index 2 gives 3 < 3 and hides the right arrow.
  rightArrow.ToggleVisual(index + 1 < static_cast<int>(cameraStopPoints.size()));
}

void MainHubCamera::OnArrowTap(int step) {
  const Arrow& arrow = step < 0 ? leftArrow : rightArrow;
  if (!arrow.allowTap || !arrow.active) return;
  currentPositionIndex = std::clamp(currentPositionIndex + step, 0, static_cast<int>(cameraStopPoints.size()) - 1);
  MoveToPosition(currentPositionIndex);
}

void MainHubCamera::ToggleArrowsTap(bool enable) { leftArrow.allowTap = rightArrow.allowTap = enable; }

void MainHubCamera::ToggleCameraFunction(bool on) {
  // Switching off in mid-drag stops the movement in OnFrame, but the finger stays claimed until
  // its touch-up, which then frees it without a glide.
  cameraDragEnabled = on;
  ToggleArrowsTap(on);
}

void MainHubCamera::HandleOnTouchDown(ZMTouch& touch) {
  // The first finger keeps the drag; further ones are ignored until it lifts.
  if (!cameraDragEnabled || fingerId) return;
  fingerId = touch.fingerId;
  // A glide still running would pull against the finger.
  cameraMoveTweener.Kill();
  ZMInput::Instance().OnTouchUp.Add(this, &MainHubCamera::HandleOnTouchUp);
}

void MainHubCamera::OnFrame() {
  if (!cameraDragEnabled || !fingerId) return;
  const ZMTouch* touch = ZMInput::GetTouch(*fingerId);
  if (!touch) return;
  // World units per screen pixel: a view 20 units wide on 1000 pixels gives 0.02, so a finger
  // moving 10 pixels adds 0.2 to the drag data.
  const float unitsPerPixel = myCamera->View().Size().x / myCamera->Viewport().Size().x;
  dragData.Append(unitsPerPixel * touch->deltaPosition.x);
  // The sign is turned because the scene should follow the finger: dragging right moves the camera
  // left. The average evens out jumps between frames.
  deltaOffset = -dragData.Average();
  TransformExtensions::OffsetX(Object().transform, deltaOffset);
  ClampPosition();
}

void MainHubCamera::ClampPosition() {
  engine::Transform& rig = Object().transform;
  const glm::vec3 left = leftBoarder->transform.Position(), right = rightBoarder->transform.Position();
  // The border's whole position is taken over, y and z included, not just its x.
  if (rig.Position().x < left.x) rig.SetPosition(left);
  if (rig.Position().x > right.x) rig.SetPosition(right);
}

void MainHubCamera::HandleOnTouchUp(ZMTouch& touch) {
  if (fingerId != touch.fingerId) return;
  ZMInput::Instance().OnTouchUp.Remove(this, &MainHubCamera::HandleOnTouchUp);
  fingerId.reset();
  dragData.Clear();
  // This must run before deltaOffset is zeroed, because the speed of the drag decides the
  // direction. A glide that is already under way keeps its target.
  if (cameraDragEnabled && !IsMoveTweening()) TweenToTargetPoint();
  deltaOffset = 0;
}

// Finds the pair of stops around the camera, then chooses one of the two. With stops at 0, 10 and
// 20 and the camera at 12, before becomes 1; the distances are 8 and 2, so a slow release returns
// to 10, while an offset of 0.05 goes on to 20.
void MainHubCamera::TweenToTargetPoint() {
  const int count = static_cast<int>(cameraStopPoints.size());
  if (count < 2) return;
  const float x = Object().transform.Position().x;
  const auto stop = [this](int index) { return GetCameraReferencePosition(index).x; };
  int before = 0;  // the camera is between this stop and the next
  while (before < count - 2 && x >= stop(before + 1) - kTweenTrigger) ++before;

  bool goesOn = stop(before + 1) - x <= x - stop(before);
  if (std::abs(deltaOffset) > kTweenTrigger) goesOn = deltaOffset > 0;
  // Beyond the last stop the camera returns to that stop, even when the drag was heading left;
  // otherwise it would skip back to the one before.
  if (x > stop(count - 1)) goesOn = true;
  currentPositionIndex = before + goesOn;
  MoveToPosition(currentPositionIndex);
}

void MainHubCamera::MoveToPosition(int index) {
  cameraMoveTweener.Kill();
  cameraMoveTweener = engine::Tween::Move(Object(), GetCameraReferencePosition(index), kGlideDuration);
  UpdateArrows(index);
}

void MainHubCamera::ZoomIn(const MainHubCameraReference& reference, engine::Callback<> callback) {
  // A second zoom would overwrite the saved view with a zoomed one, so it is refused and its
  // callback isn't called.
  if (zoomOutBackup) return;
  zoomOutBackup = {myCamera->size, myCamera->Object().transform.Position()};
  Zoom(reference, std::move(callback));
}

void MainHubCamera::ZoomOut(engine::Callback<> callback) {
  // The backup is emptied as it is read, so ZoomIn is accepted again as soon as the way back
  // starts.
  if (zoomOutBackup) Zoom(*std::exchange(zoomOutBackup, std::nullopt), std::move(callback));
}

void MainHubCamera::Zoom(const MainHubCameraReference& reference, engine::Callback<> callback) {
  zoomSequence.Kill();
  // The depth comes from the component's object, as a reference holds just x and y.
  const glm::vec3 place(reference.Position, Object().transform.Position().z);
  zoomSequence = engine::Tween::Sequence()
                     .Append(engine::Tween::Move(myCamera->Object(), place, kZoomDuration))
                     .Join(engine::Tween::Property(
                         *myCamera, [](engine::Camera& camera) { return camera.size; },
                         [](engine::Camera& camera, float size) { camera.size = size; }, reference.Size, kZoomDuration))
                     .OnDone(std::move(callback));
}

}  // namespace Inkleaf
