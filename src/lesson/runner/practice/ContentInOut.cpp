#include "lesson/runner/practice/ContentInOut.h"

#include "engine/tween/Tween.h"
#include "lesson/sound/GeneralSoundPlayer.h"

namespace Inkleaf {

using engine::Routine;
using engine::Tween;

namespace {

void Whoosh() { ZM::LK::Core::GeneralSoundPlayer::PlaySound("LK_SFX_(onomatopoeia)Huu"); }

}  // namespace

void ContentInOut::Initialize(engine::Callback<CompEvent> handle) {
  ActivityChildComponent::Initialize(std::move(handle));
  Hide();
}

void ContentInOut::ShowInCenter() {
  Content().SetActive(true);
  Content().transform.SetLocalPosition(Center());
}

Routine ContentInOut::PlayMoveIn() {
  Object().SetActive(true);
  Content().SetActive(true);
  Content().transform.SetLocalPosition(overrideCenterPos ? glm::vec3(outOfScreenPosition.x, Center().y, 0)
                                                         : outOfScreenPosition);
  Whoosh();
  co_await Tween::MoveLocal(Content(), Center() - jerkOffset, entryExitTime);
  co_await Tween::MoveLocal(Content(), Center(), alignToCenterTime);
}

Routine ContentInOut::PlayMoveOut() {
  co_await engine::Seconds(delayedExitForQuestions);
  Whoosh();
  co_await Tween::MoveLocal(Content(), centralScreenPosition + jerkOffset, alignToCenterTime);
  co_await Tween::MoveLocal(Content(), -outOfScreenPosition, entryExitTime);
}

}  // namespace Inkleaf
