#include "lesson/stage/hosts/ZumoHolder.h"

#include "engine/tween/Tween.h"
#include "lesson/stage/hosts/LessonZumo.h"

namespace ZM::LK::Core {
namespace {

using engine::Ease;

constexpr double kMoveSeconds = 0.5;
constexpr glm::vec3 kOutOfSight{0, -8, 0};

}  // namespace

void ZumoHolder::LoadAnimal() {
  LessonAnimalHolder::LoadAnimal();
  if (Animal()) Animal()->Object().ForEach([this](engine::SceneObject& part) { part.layer = Object().layer; });
}

void ZumoHolder::PlayAnimalAnimation(const std::string& animation, float crossFadeDuration, HolderState holderState) {
  if (!Animal()) return;
  Animal()->PlayAnimation(animation, crossFadeDuration);
  if (animation == AnimalGeneralAnimation::JumpIn) {
    ChangeAnimalPosition(ChooseAnimalPosition(holderState, false), false);
    ChangeAnimalPosition(ChooseAnimalPosition(holderState, true), true, Ease::OutBack);
  } else if (animation == AnimalGeneralAnimation::JumpOut) {
    ChangeAnimalPosition(Animal()->GetTransform().Position() + kOutOfSight, kMoveSeconds, Ease::InBack);
  } else if (animation == AnimalGeneralAnimation::HighFive) {
    ChangeAnimalPosition(AnimalPosition::HighFive, true, Ease::OutBack);
  }
}

void ZumoHolder::TakePhoto(const std::string& photoName) {
  if (auto* zumo = dynamic_cast<LessonZumo*>(Animal())) zumo->TakePhoto(photoName);
}

glm::vec3 ZumoHolder::GetPosition(AnimalPosition position) const {
  const auto found = std::ranges::find(positions, position, &PositionConfig::Type);
  return (found == positions.end() ? GetTransform() : found->Reference->transform).Position();
}

ZumoHolder::AnimalPosition ZumoHolder::ChooseAnimalPosition(HolderState holderState, bool isAnimalShow) {
  using enum AnimalPosition;
  if (holderState == HolderState::Left) return isAnimalShow ? Left : LeftHide;
  if (holderState == HolderState::Middle) return isAnimalShow ? Middle : MiddleHide;
  return isAnimalShow ? Normal : Hide;
}

void ZumoHolder::ChangeAnimalPosition(AnimalPosition position, bool withTween, Ease ease) {
  ChangeAnimalPosition(GetPosition(position), withTween ? kMoveSeconds : 0, ease);
}

void ZumoHolder::ChangeAnimalPosition(glm::vec3 targetPosition, double duration, Ease ease) {
  if (!Animal()) return;
  engine::SceneObject& host = Animal()->Object();
  engine::Tween::KillAll(host);
  if (duration > 0) {
    engine::Tween::Move(host, targetPosition, duration).Ease(ease);
  } else {
    host.transform.SetPosition(targetPosition);
  }
}

void ZumoHolder::OnStart(const std::string& eventName, const std::string& eventParam) {
  LessonAnimalHolder::OnStart(eventName, eventParam);
  if (eventName == "TakePhoto") TakePhoto(eventParam);
}

}  // namespace ZM::LK::Core
