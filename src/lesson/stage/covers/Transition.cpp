#include "lesson/stage/covers/Transition.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "lesson/stage/covers/BrushTransitions.h"
#include "lesson/stage/covers/RainbowTransition.h"

using namespace engine;

namespace ZM::LK::Core {
namespace {

struct Rotation {
  int queueIndex = 0;
};
int& QueueIndex() { return World::Get().Part<Rotation>().queueIndex; }

}  // namespace

Transition* Transition::Instance() { return World::Get().Find<Transition>(); }

Transition* Transition::GetCurrentInstance() {
  switch (QueueIndex()) {
    case 0: return RainbowTransition::Instance();
    case 1: return YellowBrushTransition::Instance();
    default: return GreenBrushTransition::Instance();
  }
}

void Transition::MoveToNextIndex() { QueueIndex() = (QueueIndex() + 1) % 3; }

void Transition::Play(Transition* cover, TransitionState state, Callback<> callback, int viewIndex) {
  if (!cover) {
    log::Warning("Transition: the stage has no cover of that kind; the lesson goes on without");
    return callback();
  }
  switch (state) {
    case TransitionState::TransitionIn: return cover->PlayTransitionIn(std::move(callback), viewIndex);
    case TransitionState::TransitionOut: return cover->PlayTransitionOut(std::move(callback));
    default: return cover->StartTransition(std::move(callback), viewIndex);
  }
}

void Transition::PlayTransitionIn(Callback<> callback, int viewIndex) { Start(In(std::move(callback), viewIndex)); }

void Transition::PlayTransitionOut(Callback<> callback) { Start(Out(std::move(callback))); }

void Transition::StartTransition(Callback<> callback, int viewIndex) {
  Rest();
  Start(Whole(std::move(callback), viewIndex));
}

Routine Transition::In(Callback<> callback, int viewIndex) {
  RaiseTransitionStartEvent();
  co_await Cover(viewIndex);
  OnTransitionOnScreen();
  callback();
}

Routine Transition::Out(Callback<> callback) {
  co_await Uncover();
  RaiseTransitionEndEvent();
  callback();
}

Routine Transition::Whole(Callback<> callback, int viewIndex) {
  co_await In(callback, viewIndex);
  co_await Out({});
}

void Transition::OnLateFrame() {
  if (!isTransitionIn || !coverPictures) return;
  const Camera* camera = Object().GetAbove<Camera>();
  if (!camera) camera = Camera::Main();  // the transitions of the reward aren't below a camera
  if (!camera) return;
  constexpr glm::vec2 drawnFor{100 / 9.f, 5};  // half of a screen of 20 to 9
  const glm::vec2 needed = camera->HalfView() / drawnFor;
  const glm::vec3 scale(glm::vec2(std::max({needed.x, needed.y, 1.f})), 1);
  if (coverPictures->transform.LocalScale() != scale) coverPictures->transform.SetLocalScale(scale);
}

void Transition::RaiseTransitionStartEvent() {
  if (coverPictures) coverPictures->SetActive(true);
  isTransitionIn = true;
  OnTransitionStart();
}

void Transition::RaiseTransitionEndEvent() {
  Rest();  // first, because a listener may start the next transition
  if (coverPictures) coverPictures->SetActive(false);
  isTransitionIn = false;
  MoveToNextIndex();
  OnTransitionEnd();
}

}  // namespace ZM::LK::Core
