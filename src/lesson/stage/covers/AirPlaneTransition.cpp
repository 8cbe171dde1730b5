/*
 * Flies a plane to the centre of the stage and on to the right, with a backdrop, a banner and a
 * spoken line chosen by view index. Cover and Uncover are the separate halves, while Whole plays
 * the full passage and also drives the background through utilsHolder. ResetAirPlane puts the
 * plane back on the left for the next flight.
 */
#include "lesson/stage/covers/AirPlaneTransition.h"

#include "engine/scene/World.h"
#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/LessonUtilsHolder.h"

using namespace engine;

namespace ZM::LK::Core {

AirPlaneTransition* AirPlaneTransition::Instance() { return World::Get().Find<AirPlaneTransition>(); }

void AirPlaneTransition::StartTransition(Callback<> callback, int viewIndex) {
  if (viewIndex == -1) return callback();
  Transition::StartTransition(std::move(callback), viewIndex);
}

void AirPlaneTransition::ResetAirPlane() {
  ShowBackdrop(false);
  // Killed before the plane is placed, or a running flight would carry it off again.
  Tween::KillAll(*planeTransform);
  planeTransform->transform.SetLocalPosition(leftPosition);
  for (SVGAnimator* animator : {planeSvgAnimator.Get(), textSvgAnimator.Get()}) {
    if (animator) animator->SetProgress(0);
  }
}

void AirPlaneTransition::Configuration(int viewIndex) {
  constexpr float keepProgress = -1;
  ShowBackdrop(false);
  if (planeSvgAnimator) planeSvgAnimator->Play("LK_ANI_Zumo_Cutscene_01_Clip", keepProgress);
  // A view without a clip leaves the banner's animator untouched.
  if (textSvgAnimator && viewIndex >= 0 && viewIndex < std::ssize(clips) && clips[viewIndex])
    textSvgAnimator->PlayClip(clips[viewIndex], keepProgress);
}

Routine AirPlaneTransition::Cover(int viewIndex) {
  Configuration(viewIndex);
  co_await FlyTo(centerPosition);
  ShowBackdrop(true);
  Announce(viewIndex);
}

Routine AirPlaneTransition::Whole(Callback<> callback, int viewIndex) {
  Configuration(viewIndex);
  // The holder gets its utils before the first background change; the scene's instance steps in
  // when none is set.
  if (utilsHolder) utilsHolder->SetUtils(utils ? utils.Get() : LessonUtils::Instance());
  RaiseTransitionStartEvent();
  if (utilsHolder) utilsHolder->ChangeBackground("transitionin");
  // A wait as long as one flight, before the plane sets off. At the default 0.5 the backdrop
  // appears after half a second and the plane reaches the centre after about one.
  co_await Seconds(planeSpeed);
  ShowBackdrop(true);
  if (utilsHolder) utilsHolder->ChangeBackground("transitionout");
  co_await FlyTo(centerPosition);
  OnTransitionOnScreen();
  if (const float stay = Announce(viewIndex); stay > 0) co_await Seconds(stay);
  co_await Out(callback);
}

Routine AirPlaneTransition::FlyTo(glm::vec3 place) { co_await Tween::MoveLocal(*planeTransform, place, planeSpeed); }

void AirPlaneTransition::ShowBackdrop(bool on) {
  if (bgTransform) bgTransform->SetActive(on);
}

float AirPlaneTransition::Announce(int viewIndex) {
  // Views outside the list get the fixed stay: with two entries, view 1 plays its sound and view 2
  // returns dealyPlaneAtCenter. Cover ignores the result, Whole waits for it.
  if (viewIndex < 0 || viewIndex >= std::ssize(soundInfoList)) return dealyPlaneAtCenter;
  return ActivitySoundManager::Play(soundInfoList[viewIndex]);
}

}  // namespace ZM::LK::Core
