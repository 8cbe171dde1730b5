#pragma once

#include "lesson/behaviours/MoveBehaviours.h"
#include "lesson/stage/hosts/LessonAnimalHolder.h"

namespace ZM::LK::Lesson {

/// Moves a character on foot: it starts walking, looks in the direction of its path, and stops.
class WalkBehaviour : public MoveBehaviour {
 public:
  enum class AnimationType { Walk, Run, Jump, CarryWalk };

  AnimationType animationType = AnimationType::Walk;
  bool setOrientationWhenEnd = false;  // at the end it faces right, or left if the target's x scale is negative

  void StartMove() override;
  void OnMoveFinish() override;
  void PlayWalkAnimation();
  void PlayEndWalkAnimation();
  bool IsPlaying(const std::string& name) const;

 protected:
  /// The sign of the place's x scale only tells which way to face at the end; the character turns by itself.
  glm::vec3 ScaleAt(glm::vec3 place) const override;

 private:
  Core::LessonAnimalHolder* Holder() const;
  engine::Routine FaceTheWay();

  engine::RoutineHandle facing;
};
ENGINE_DESCRIBE_ENUM(WalkBehaviour::AnimationType, Walk, Run, Jump, CarryWalk)
ENGINE_DESCRIBE(WalkBehaviour, (MoveBehaviour), (animationType, setOrientationWhenEnd))

}  // namespace ZM::LK::Lesson
