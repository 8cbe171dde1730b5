/*
 * Covers the stage with several pictures that slide in to x = 0 and later return to their places
 * in posArr. Cover, Uncover and Whole share these slides, and Around wraps a change of scene
 * between the two halves.
 */
#include "lesson/stage/covers/FinishViewTransition.h"

#include "common/log/LKLogger.h"
#include "common/tasks/WaitForCallback.h"
#include "engine/scene/World.h"
#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"

using namespace engine;

namespace ZM::LK::Core {

FinishViewTransition* FinishViewTransition::Instance() { return World::Get().Find<FinishViewTransition>(); }

// The change runs between the halves, once the covering one has called back and before the other
// begins. It is held by value, as it must outlive the first wait.
Routine FinishViewTransition::Around(std::function<void()> change) {
  const auto play = [](TransitionState half) {
    return Inkleaf::WaitForCallback([half](Callback<> done) { Play(Instance(), half, done); });
  };
  co_await play(TransitionState::TransitionIn);
  change();
  co_await play(TransitionState::TransitionOut);
}

Routine FinishViewTransition::Cover(int) {
  Rest();
  ActivitySoundManager::PlaySound("FinishViewTransitionSound");
  return Slide(true);
}

Routine FinishViewTransition::Slide(bool in) {
  const double begun = Time::Now();
  float longestDelay = 0;
  for (std::size_t i = 0; i < visualArr.size(); ++i) {
    // Pictures go in pairs: 0 and 1 use the first delay, 2 and 3 the second. A delayArr too short
    // for this makes at() throw.
    const float delay = delayArr.at(i / 2);
    Tween::MoveLocal(*visualArr[i], Axis::X, in ? 0 : posArr.at(i), moveTime).Delay(delay).Ease(Ease::InQuad);
    longestDelay = std::max(longestDelay, delay);
  }
  // The tweens aren't awaited one by one; this waits for the slowest. A moveTime of 0.4 with
  // delays up to 0.2 makes 0.6 seconds.
  co_await Seconds(moveTime + longestDelay);
  Inkleaf::LKLogger::Log(
      fmt::format("FinishViewTransition:{:.2f} {:.2f}", Time::Now() - begun, longestDelay + (in ? 0 : moveTime)));
}

void FinishViewTransition::Rest() {
  for (std::size_t i = 0; i < visualArr.size(); ++i) {
    Tween::KillAll(*visualArr[i]);
    glm::vec3 place = visualArr[i]->transform.LocalPosition();
    place.x = posArr.at(i);
    visualArr[i]->transform.SetLocalPosition(place);
  }
}

Routine FinishViewTransition::Whole(Callback<> callback, int viewIndex) {
  co_await In(callback, viewIndex);
  // The 6.0 matters: as whole numbers, 1 / 6 would be 0 and there would be no pause.
  co_await Seconds(1 / 6.0);
  co_await Out({});
}

}  // namespace ZM::LK::Core
