/*
 * Covers the stage while something behind the cover changes. Begin and End switch the object on
 * and off around each run, and OnLateFrame fits it to the stage's camera. The iris stays shut
 * until PlayTransitionOut is called, whereas the bamboo runs its whole course from
 * PlayTransitionIn.
 */
#include "lesson/stage/camera/CameraTransition.h"

#include "engine/stage/Camera.h"
#include "engine/tween/Tween.h"
#include "lesson/stage/LessonUtils.h"

namespace ZM::LK::Core {

using engine::Tween;

void CameraTransition::Begin() {
  isTweening = true;
  ToggleEnable(true);
}

void CameraTransition::End() {
  isTweening = false;
  ToggleEnable(false);
}

void CameraTransition::OnLateFrame() {
  const LessonUtils* stage = Object().GetAbove<LessonUtils>();
  if (!stage || !stage->MainCamera()) return;
  constexpr glm::vec2 kHalfCovered{11.1f, 5};
  const glm::vec2 needed = stage->MainCamera()->HalfView() / kHalfCovered;
  GetTransform().SetPosition({glm::vec2(stage->MainCamera()->GetTransform().Position()), 0});
  // The larger ratio covers both directions: a half view of 22.2 by 5 needs 2 and 1, so the scale
  // is 2.
  GetTransform().SetLocalScale(glm::vec3(std::max(needed.x, needed.y)));
}

void ZoomInTransition::PlayTransitionIn(engine::Callback<> onTransitionIn) {
  // During a transition the stencil may be partly shut, and that size must not become the one to
  // open to.
  if (!InTransition()) originalScale = stencil->transform.LocalScale();
  Begin();
  Tween::KillAll(*stencil);
  // The picture around the hole is below this object, and would vanish with it at 0.
  constexpr float kShut = 0.001f;
  Tween::Scale(*stencil, kShut, ANIMATE_DURATION).OnDone(std::move(onTransitionIn));
}

void ZoomInTransition::PlayTransitionOut() {
  if (!InTransition()) return;
  Tween::CompleteAll(*stencil);  // calls back the code that waits for the closing
  Tween::Scale(*stencil, originalScale, ANIMATE_DURATION).OnDone(engine::Bind(this, &ZoomInTransition::End));
}

void BambooTransition::PlayTransitionIn(engine::Callback<> onTransitionIn) {
  // Runs on the first play only, while the poles still stand at their places in the template.
  if (poles.empty()) {
    for (const auto& pole : leftGroup)
      poles.push_back({pole, pole->transform.LocalPosition(), leftHidePoint->transform.LocalPosition()});
    for (const auto& pole : rightGroup)
      poles.push_back({pole, pole->transform.LocalPosition(), rightHidePoint->transform.LocalPosition()});
    for (const Pole& pole : poles) pole.object->transform.SetLocalPosition(pole.hidden);
  }
  Begin();
  // The earlier run would otherwise open the poles and switch the object off in the middle of this
  // one.
  playing.Stop();
  playing = Start(CloseAndOpen(std::move(onTransitionIn)));
}

// Closing takes 0.4 seconds, then comes the callback, a wait of 0.3 and an opening of 0.4: 1.1 in
// all.
engine::Routine BambooTransition::CloseAndOpen(engine::Callback<> onClosed) {
  MovePoles(&Pole::shown);
  co_await engine::Seconds(ANIMATE_DURATION);
  onClosed();
  co_await engine::Seconds(WAIT_TIME);
  MovePoles(&Pole::hidden);
  co_await engine::Seconds(ANIMATE_DURATION);
  End();
}

void BambooTransition::MovePoles(glm::vec3 Pole::* to) {
  for (const Pole& pole : poles) {
    // A killed move leaves the pole where it is, and the new one goes on from there.
    Tween::KillAll(*pole.object);
    Tween::MoveLocal(*pole.object, pole.*to, ANIMATE_DURATION);
  }
}

}  // namespace ZM::LK::Core
