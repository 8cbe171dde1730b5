/*
 * Picks the object that the camera looks at and makes it wobble after a delay. The manager
 * compares the targets inside the view's middle with those of the last check, and a newcomer takes
 * the focus. The chosen target then runs its own cycle of wobbling and resting until it loses the
 * focus.
 */
#include "lesson/stage/camera/CameraFocusManager.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <glm/common.hpp>

#include <algorithm>

namespace ZM::LK::Core {

void CameraFocusTarget::OnFocusIn() {
  // The manager calls this on each frame once the delay is over; only the first call may restart
  // the cycle.
  if (!std::exchange(isFocus, true)) time = 0;
}

void CameraFocusTarget::OnFocusOut() {
  isFocus = false;
  setPlayState(false);
}

void CameraFocusTarget::OnFrame() {
  if (!isFocus) return;
  time += engine::Time::Delta();
  // With the defaults it plays up to second 2, rests up to second 4, and starts over.
  if (time > PlayTime + PauseTime) time = 0;
  setPlayState(time <= PlayTime);
}

void CameraFocusTarget::setPlayState(bool flag) {
  if (std::exchange(playState, flag) == flag) return;
  tweener.Complete();  // killing the wobble would leave the object stretched, more each time
  if (flag) tweener = engine::Tween::ShakeScale(Object(), {0, 0.05f, 0}, 3, {.vibrato = 3, .randomness = 0});
}

void CameraFocusManager::OnStarted() {
  mainCamera = engine::Camera::Main();
  lastCameraPos = mainCamera->GetTransform().Position();
  for (CameraFocusTarget* target : Object().GetAllBelow<CameraFocusTarget>()) targetArr.emplace_back(target);
}

void CameraFocusManager::OnFrame() {
  const glm::vec3 place = mainCamera->GetTransform().Position();
  // Targets are checked only when the camera has moved, so none is focused before its first
  // movement.
  if (std::exchange(lastCameraPos, place) != place) CheckTargets();
  focusTime -= engine::Time::Delta();
  if (curTarget && focusTime < 0) curTarget->OnFocusIn();
}

void CameraFocusManager::CheckTargets() {
  const glm::vec2 half = mainCamera->HalfView();
  const glm::vec2 focus = MoveArea->GetClampPosition2(lastCameraPos, half * 2.f, BorderPercent);
  std::vector inside = targetArr;
  std::erase_if(inside, [&](const auto& target) {
    if (!target) return true;
    const glm::vec2 away = glm::abs(glm::vec2(target->GetTransform().Position()) - focus);
    // With a half width of 10 and a border of 0.3, targets up to 4 units from the focus count.
    return away.x > half.x * (1 - 2 * BorderPercent) || away.y > half.y;
  });
  const auto newcomer = std::ranges::find_if(
      inside, [this](const auto& target) { return std::ranges::count(lastInsideTargets, target) == 0; });
  if (newcomer != inside.end()) {
    SetTarget(newcomer->Get());
  } else if (std::ranges::count(inside, curTarget) == 0) {
    SetTarget(nullptr);
  }
  lastInsideTargets = std::move(inside);
}

void CameraFocusManager::SetTarget(CameraFocusTarget* target) {
  // Keeps the countdown running for a target that is chosen again.
  if (target == curTarget.Get()) return;
  if (curTarget) curTarget->OnFocusOut();
  curTarget = target;
  focusTime = maxFocusTime;
}

}  // namespace ZM::LK::Core
