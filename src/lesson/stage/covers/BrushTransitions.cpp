/*
 * Sweeps a row of strokes across the stage, each starting a little after the one before. The
 * subclasses supply the axis and the three positions through StrokeWay, and the base class does
 * the moving. Cover and Uncover wait for the last stroke to arrive, whereas Whole times its sweeps
 * by the clock.
 */
#include "lesson/stage/covers/BrushTransitions.h"

#include "engine/scene/World.h"
#include "engine/tween/Tween.h"

using namespace engine;

namespace ZM::LK::Core {

AquaBrushTransition* AquaBrushTransition::Instance() { return World::Get().Find<AquaBrushTransition>(); }
BlueBrushTransition* BlueBrushTransition::Instance() { return World::Get().Find<BlueBrushTransition>(); }
YellowBrushTransition* YellowBrushTransition::Instance() { return World::Get().Find<YellowBrushTransition>(); }
GreenBrushTransition* GreenBrushTransition::Instance() { return World::Get().Find<GreenBrushTransition>(); }

void BrushTransition::SetBrushPosition() {
  const Way way = StrokeWay();
  for (const Ref<SceneObject>& stroke : brushTransformList) {
    Tween::KillAll(*stroke);
    glm::vec3 place = stroke->transform.LocalPosition();
    // Just the coordinate along the sweep is reset, so the strokes keep their arrangement on the
    // other axes.
    place[static_cast<int>(way.axis)] = way.rest;
    stroke->transform.SetLocalPosition(place);
  }
}

void BrushTransition::ResetBrush() {
  SetBrushPosition();
  ShowTails(false);
}

Tween BrushTransition::Sweep(float to) {
  Tween last;
  float delay = 0;
  for (const Ref<SceneObject>& stroke : brushTransformList) {
    last = Tween::MoveLocal(*stroke, StrokeWay().axis, to, brushSpeed).Delay(delay);
    delay += delayBrushTime;
  }
  // All strokes take equally long, so the one that starts last also ends last, and awaiting it
  // covers the whole row. Five strokes with a delay of 0.2 and a speed of 2 end after 2.8 seconds.
  return last;
}

Routine BrushTransition::Cover(int) {
  ShowTails(true);
  co_await Sweep(StrokeWay().cover);
}

Routine BrushTransition::Uncover() { co_await Sweep(StrokeWay().leave); }

Routine BrushTransition::Whole(Callback<> callback, int) {
  RaiseTransitionStartEvent();
  ShowTails(true);
  for (const float to : {StrokeWay().cover, StrokeWay().leave}) {
    Sweep(to);
    // Measured from the start of the sweep, not from its end: five strokes at 0.2 with no extra
    // delay wait 1 second, 0.2 after the last one has set off.
    co_await Seconds(static_cast<float>(brushTransformList.size()) * delayBrushTime + delayAtCenter);
  }
  OnTransitionOnScreen();
  callback();
  RaiseTransitionEndEvent();
}

void GreenBrushTransition::ShowTails(bool on) {
  for (const Ref<Inkleaf::EffectPlayer>& tail : tailEffectList) {
    // The object is switched on before its effect is played.
    tail->Object().SetActive(on);
    if (on) tail->Play(0);
  }
}

}  // namespace ZM::LK::Core
