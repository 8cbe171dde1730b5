#include "activities/games/book/EasterEggCrab.h"

#include "engine/tween/Tween.h"

using engine::Tween;

void EasterEggCrab::OnStarted() {
  if (!tapCheck) tapCheck = &Object().Need<ZM::LK::Core::TapChecker>();
  tapCheck->OnTap.Add(this, &EasterEggCrab::OnTap);
}

engine::Routine EasterEggCrab::Flee() {
  if (!animator) animator = Object().GetBelow<ZM::LK::Core::SVGAnimator>();
  animator->Play("CrabPanic", -1);
  Tween::Jump(Object(), GetTransform().Position(), 1, 1, 0.5);
  co_await engine::Seconds(1);
  for (const WayPoint& point : WayPointList) {
    const glm::vec3 to = point.mPoint->transform.Position();
    animator->Play("CrabRun", -1);
    co_await (point.mMoveType == MoveType::Jump ? Tween::Jump(Object(), to, 1, 1, point.Duration)
                                                : Tween::Move(Object(), to, point.Duration));
  }
}
