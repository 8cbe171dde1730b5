/*
 * Slides one picture from startPos to waitPos to cover the stage, and on to endPos to clear it,
 * logging how long each slide took.
 */
#include "lesson/stage/covers/FastTransition.h"

#include "common/log/LKLogger.h"
#include "engine/scene/World.h"
#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"

using namespace engine;

namespace ZM::LK::Core {

FastTransition* FastTransition::Instance() { return World::Get().Find<FastTransition>(); }

void FastTransition::ResetVisual() {
  Tween::KillAll(*visual);
  visual->transform.SetLocalPosition(startPos->transform.LocalPosition());
}

Routine FastTransition::Cover(int) {
  // Cover isn't a coroutine itself, so the reset and the sound happen as soon as it is called,
  // before the slide is awaited.
  ResetVisual();
  ActivitySoundManager::PlaySound("FastTransitionSound");
  return SlideTo(waitPos);
}

// The station is taken by value, so the suspended routine holds its own reference.
Routine FastTransition::SlideTo(Ref<SceneObject> station) {
  const double begun = Time::Now();
  co_await Tween::MoveLocal(*visual, station->transform.LocalPosition(), 0.4);
  Inkleaf::LKLogger::Log(fmt::format("FastTransition:{:.2f}", Time::Now() - begun));
}

}  // namespace ZM::LK::Core
