#pragma once

#include "lesson/behaviours/MoveBehaviours.h"
#include "lesson/stage/hosts/LessonAnimalHolder.h"

namespace ZM::LK::Lesson {

/// A move on foot: the character below what is moved sets off, looks where it goes, and stops.
class WalkBehaviour : public MoveBehaviour {
 public:
  enum class AnimationType { Walk, Run, Jump, CarryWalk };

  AnimationType animationType = AnimationType::Walk;
  bool setOrientationWhenEnd = false;  // it ends facing right, or left where the target's x scale is negative

  void StartMove() override;
  void OnMoveFinish() override;
  void PlayWalkAnimation();
  void PlayEndWalkAnimation();
  bool IsPlaying(const std::string& name) const;

 private:
  Core::LessonAnimalHolder* Holder() const;
  engine::Routine FaceTheWay();

  engine::RoutineHandle facing;
};
ENGINE_DESCRIBE_ENUM(WalkBehaviour::AnimationType, Walk, Run, Jump, CarryWalk)
ENGINE_DESCRIBE(WalkBehaviour, (MoveBehaviour), (animationType, setOrientationWhenEnd))

}  // namespace ZM::LK::Lesson
