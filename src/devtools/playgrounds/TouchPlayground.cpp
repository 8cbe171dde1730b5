/*
 * Makes a set of toys react to touch, mostly by starting short tweens. Drags arrive as events of
 * the toys themselves, swipes and holds come from ZMGestureRecognizer, and the pinch is fed from
 * the raw touches in each frame. Swipes and holds aren't bound to a toy, so SwimAway and Sprout
 * check where the touch began. Handlers that may interrupt an earlier movement stop its tweens
 * first or refuse to start.
 */
#include "devtools/playgrounds/TouchPlayground.h"

#include "engine/input/Touches.h"
#include "engine/scene/SceneObject.h"
#include "engine/stage/Picture.h"
#include "engine/tween/Sequence.h"
#include "input/ZMInput.h"
#include "input/gestures/ZMGestureRecognizer.h"
#include "sound/GeneralUISoundPlayer.h"

#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <cmath>

using engine::Bind;
using engine::Ease;
using engine::SceneObject;
using engine::Tween;

namespace Inkleaf {
namespace {

constexpr float kNotch = 30;   // degrees from petal to petal
constexpr float kSeed = 0.3f;  // the size of a shoot before it grows

void Play(const char* sound) { GeneralUISoundPlayer::Instance().PlayUISound(sound, true); }

glm::vec2 InWorld(glm::vec2 pixel) { return glm::vec2(engine::Camera::Main()->ToWorld(pixel)); }

bool IsOn(const SceneObject& toy, glm::vec2 pixel) {
  // Asks for the collider at this point and then whether it belongs to the toy, so something else
  // found there takes the touch.
  const engine::Collider* front = engine::Collider::At(InWorld(pixel));
  return front && front->Object().IsUnder(toy);
}

/// Returns whether the current touch began on this toy.
bool BeganOn(const SceneObject& toy) {
  const auto touches = ZMInput::Touches();
  // Uses the start of the touch, because a swipe may have left the toy by the time it is
  // recognized. Without a touch the answer is false.
  return !touches.empty() && IsOn(toy, touches[0]->startPosition);
}

}  // namespace

TouchPlayground::TouchPlayground() : pinch(0.1f), swipe(1.5f, 0.6f), hold(1, 0.5f, 30) {}

void TouchPlayground::OnStarted() {
  for (const auto& toy : {ladybird, ball, sunflower, pinwheel, owl}) {
    toy->OnDragStart.Add(this, &TouchPlayground::PickUp);
    toy->OnDragEnd.Add(this, &TouchPlayground::PutDown);
  }
  // Taken before the first drag can move the ladybird.
  home = ladybird->GetTransform().Position();
  // Runs in addition to PutDown. One tween changes the position and the other the scale, so they
  // can play together.
  ladybird->OnDragEnd.Add(this, &TouchPlayground::BringHome);
  sunflower->OnDragging.Add(this, &TouchPlayground::Click);
  sunflower->OnDragEnd.Add(this, &TouchPlayground::FallIntoPlace);

  pinch.OnPinch.Add(this, &TouchPlayground::Grow);
  pinch.OnPinchEnd.Add(this, &TouchPlayground::ShrinkBack);
  swipe.OnSwipe.Add(this, &TouchPlayground::SwimAway);
  hold.OnHold.Add(this, &TouchPlayground::Sprout);
  hold.OnHoldEnd.Add(this, &TouchPlayground::Wither);
  // The pinch isn't added here, because FollowTwoFingers feeds it.
  ZMGestureRecognizer::AddGesture(swipe);
  ZMGestureRecognizer::AddGesture(hold);
}

void TouchPlayground::OnDestroyed() {
  // The gestures are members of this component, so they have to leave the static recognizer before
  // they are destroyed.
  ZMGestureRecognizer::RemoveGesture(swipe);
  ZMGestureRecognizer::RemoveGesture(hold);
}

void TouchPlayground::OnFrame() {
  Look();
  FollowTwoFingers();
}

void TouchPlayground::PickUp(ZMDrag& toy) {
  Play("pop");
  // Stops what is left of the last release, such as the ladybird's way home, which would pull
  // against the finger. It must come before the new tween, or it would stop that too.
  Tween::KillAll(toy.Object());
  Tween::Scale(toy.Object(), 1.12f, 0.2).Ease(Ease::OutBack);
}

void TouchPlayground::PutDown(ZMDrag& toy) {
  Play("plop");
  Tween::Scale(toy.Object(), 1, 0.5).Ease(Ease::OutElastic);
}

void TouchPlayground::BringHome(ZMDrag& toy) { Tween::Move(toy.Object(), home, 0.5).Ease(Ease::OutBack); }

void TouchPlayground::Click(ZMDrag& dial) {
  // The number of the nearest petal, not an angle: 44 degrees give 1 and 46 give 2.
  const float now = std::round(dial.GetTransform().Angles().z / kNotch);
  // Stores the new number and compares the old one, so there is one tick per change, even if a
  // fast turn skips a petal.
  if (std::exchange(notch, now) != now) Play("tick");
}

void TouchPlayground::FallIntoPlace(ZMDrag& dial) {
  // Rounds to the nearest petal: 100 degrees become 3 notches, so the flower settles at 90.
  const float angle = std::round(dial.GetTransform().Angles().z / kNotch) * kNotch;
  Tween::Turn(dial.Object(), {0, 0, angle}, 0.7).Ease(Ease::OutElastic);
}

void TouchPlayground::Look() {
  constexpr float kFarthest = 0.1f, kPerFrame = 0.25f;
  const bool sees = owl->State() == ZMDrag::DragState::Dragging;
  const glm::vec2 finger = InWorld(engine::Touches::LastPosition());
  for (const auto& pupil : pupils) {
    const engine::Transform& eye = pupil->Parent()->transform;
    const glm::vec2 way = finger - glm::vec2(eye.Position());
    // Limits the pupil's offset to kFarthest but keeps its direction. For a finger 2 units away
    // the divisor is 20, which leaves 0.1. Nearer than 0.1 the divisor is 1, so it can't be zero.
    // When the owl isn't dragged, the goal is the centre of the eye.
    const glm::vec2 goal = sees ? way / std::max(glm::length(way) / kFarthest, 1.f) : glm::vec2(0);
    // Covers a quarter of the remaining way per frame, so the pupil glides: 75% is left after one
    // frame and about 56% after two.
    pupil->transform.SetLocalPosition(glm::mix(pupil->transform.LocalPosition(), glm::vec3(goal, 0), kPerFrame));
  }
}

/// Tracks two fingers for the pinch, because ZMInput only has one.
void TouchPlayground::FollowTwoFingers() {
  for (const engine::Touch& touch : engine::Touches::All()) {
    // There are slots for the ids 0 and 1, so further fingers are ignored.
    if (touch.id >= static_cast<int>(fingers.size())) continue;
    // The id selects the slot, so the pinch gets the same ZMTouch for a finger from its start to
    // its end.
    ZMTouch& finger = fingers.at(static_cast<std::size_t>(touch.id));
    finger.touchPosition = touch.position;
    if (touch.phase == engine::TouchPhase::Began) {
      // Just the start has to be on the bloom. Later phases are passed on wherever the finger is,
      // so the fingers can spread beyond it.
      if (IsOn(*bloom, touch.position)) pinch.TouchDown(finger);
    } else if (touch.IsOver()) {
      pinch.TouchUp(finger);
    } else {
      pinch.Touching(finger);
    }
  }
}

void TouchPlayground::Grow(const ZMPinchResult& result) {
  // Sets the scale from the total of the pinch, not from the last step, so nothing adds up over
  // the frames. A total of 2.5 is shown as 1.6.
  bloom->transform.SetLocalScale(glm::vec3(glm::clamp(result.accumulatedScale, 0.4f, 1.6f)));
}

void TouchPlayground::ShrinkBack() {
  Play("star");
  Tween::Scale(*bloom, 1, 0.8).Ease(Ease::OutElastic);
}

void TouchPlayground::SwimAway(const ZMSwipeResult& result) {
  // A swipe during the animation is ignored, because the fish is then away from its place and a
  // second sequence would move it as well.
  if (!BeganOn(*pond) || Tween::IsPlayingOn(*fish)) return;
  Play("whoosh");
  const glm::vec2 way = glm::normalize(result.endPoint - result.startPoint);
  const bool right = way.x > 0;  // the fish is drawn looking left
  fish->Need<engine::Picture>().flipped = right;
  // The absolute x keeps the tilt within 90 degrees, so the fish doesn't turn upside down. Swiping
  // along (0.8, 0.6) tilts the mirrored fish by about 37 degrees. Along (-0.8, 0.6) it is -37,
  // which raises the head of a fish that looks left.
  fish->transform.SetLocalAngles({0, 0, glm::degrees(std::atan2(right ? way.y : -way.y, std::abs(way.x)))});
  constexpr float kOutside = 2.4f;
  const glm::vec3 out(way * kOutside, 0);
  // The fish leaves along the swipe, jumps to the opposite side and returns to the middle in the
  // same direction. Swiped to the right, it goes to x = 2.4, continues from -2.4 and stops at 0,
  // where it levels out.
  Tween::Sequence()
      .Append(Tween::MoveLocal(*fish, out, 0.35).Ease(Ease::InBack))
      .Call(Bind(this, [this, out] { fish->transform.SetLocalPosition(-out); }))
      .Append(Tween::MoveLocal(*fish, {0, 0, 0}, 0.6).Ease(Ease::OutBack))
      .Append(Tween::TurnLocal(*fish, {0, 0, 0}, 0.3));
}

void TouchPlayground::Sprout(float) {
  if (!BeganOn(*pot)) return;
  Play("sparkle");
  // A shoot that is still shrinking from the last hold grows again from its present size.
  Tween::KillAll(*shoot);
  Tween::Scale(*shoot, 1, 0.9).Ease(Ease::OutElastic);
}

// Also runs after a hold that began elsewhere. A shoot that already has the size kSeed then stays
// as it is.
void TouchPlayground::Wither(float) {
  Tween::KillAll(*shoot);
  Tween::Scale(*shoot, kSeed, 0.4).Ease(Ease::InOutQuad);
}

}  // namespace Inkleaf
