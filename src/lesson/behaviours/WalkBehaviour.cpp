#include "lesson/behaviours/WalkBehaviour.h"

#include "common/math/DataStatistics.h"
#include "common/timing/Later.h"

#include <cmath>

namespace ZM::LK::Lesson {
namespace {

// In the order of AnimationType.
constexpr struct {
  const char *start, *end;
} kGaits[] = {{"ToWalk", "StopWalk"}, {"ToRun", "StopRun"}, {"Jump", ""}, {"CarryToWalk", "CarryToStop"}};

}  // namespace

void WalkBehaviour::StartMove() {
  if (!controlledTransform) controlledTransform = &Object();
  Required(targetPosition, "targetPosition");
  // The animation comes first: a move with nothing to do is over before StartMove returns.
  PlayWalkAnimation();
  MoveBehaviour::StartMove();
}

void WalkBehaviour::OnMoveFinish() {
  PlayEndWalkAnimation();
  MoveBehaviour::OnMoveFinish();
}

void WalkBehaviour::PlayWalkAnimation() {
  facing.Stop();
  Core::LessonAnimalHolder* holder = Holder();
  if (!holder) return;
  facing = Inkleaf::DelayInvoker::Instance().Start(FaceTheWay());
  const bool flyingStart = animationType == AnimationType::Run && IsPlaying("Ready");
  holder->PlayAnimalAnimation(flyingStart ? "Run" : kGaits[static_cast<int>(animationType)].start);
}

void WalkBehaviour::PlayEndWalkAnimation() {
  facing.Stop();
  Core::LessonAnimalHolder* holder = Holder();
  if (!holder) return;
  if (setOrientationWhenEnd && targetPosition) holder->Turn(targetPosition->transform.LocalScale().x > 0);
  if (animationType != AnimationType::Jump) holder->PlayAnimalAnimation(kGaits[static_cast<int>(animationType)].end);
}

bool WalkBehaviour::IsPlaying(const std::string& name) const {
  const Core::LessonAnimalHolder* holder = Holder();
  return holder && holder->Animal() && holder->Animal()->IsPlaying(name);
}

glm::vec3 WalkBehaviour::ScaleAt(glm::vec3 place) const {
  return {std::copysign(place.x, controlledTransform->transform.LocalScale().x), place.y, place.z};
}

Core::LessonAnimalHolder* WalkBehaviour::Holder() const {
  return controlledTransform ? controlledTransform->GetBelow<Core::LessonAnimalHolder>() : nullptr;
}

engine::Routine WalkBehaviour::FaceTheWay() {
  Inkleaf::DataStatistics<float> offsets(3);
  const float startX = (startPosition && applyPosition ? startPosition : controlledTransform)->transform.Position().x;
  co_await engine::NextFrame();
  while (Core::LessonAnimalHolder* holder = Holder()) {
    if (const float offset = controlledTransform->transform.Position().x - startX; std::abs(offset) > 1e-5f) {
      offsets.Append(offset);
      holder->Turn(offsets.Average() > 0);
    }
    co_await engine::NextFrame();
  }
}

}  // namespace ZM::LK::Lesson
