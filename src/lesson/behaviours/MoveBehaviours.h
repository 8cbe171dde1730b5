#pragma once

#include "engine/tween/Tween.h"
#include "lesson/chains/FinishListener.h"

#include <string>
#include <vector>

namespace ZM::LK::Lesson {

/// Moves an object to the position, rotation and scale of another, along a path.
class PathMove : public Core::InteractBehaviourTrigger {
 public:
  std::string description;                               // a note for authors
  engine::Ref<engine::SceneObject> controlledTransform;  // default: its own object
  engine::Ref<engine::SceneObject> startPosition;        // default: its current position
  engine::Ref<engine::SceneObject> targetPosition;
  float duration = 1;
  engine::Ease ease = engine::Ease::Linear;
  bool applyPosition = true, applyRotation = true, applyScale = true;
  bool attachToTarget = false;  // puts the moved object below the target

  void DoMyInteractLogic() override { StartMove(); }
  virtual void StartMove();
  virtual void OnMoveFinish() { DoMyInteractFinish(); }
  engine::SceneObject* GetTransformTarget() const { return targetPosition.Get(); }
  float GetDuration() const { return duration; }
  void SetDuration(float value) { duration = value; }

 protected:
  /// The points between the start and the target, in the world.
  virtual std::vector<glm::vec3> WayPoints(glm::vec3 from, glm::vec3 to) const = 0;
  virtual bool FacesPath() const { return false; }
  /// The scale that the object takes on at its start or target, given the scale of that place.
  virtual glm::vec3 ScaleAt(glm::vec3 place) const { return place; }

 private:
  engine::Routine Arrive();

  engine::Tween moving, turning, scaling;
  engine::RoutineHandle arriving;
};
ENGINE_DESCRIBE(PathMove, (Core::InteractBehaviourTrigger),
                (controlledTransform, startPosition, targetPosition, duration, ease, applyPosition, applyRotation,
                 applyScale, attachToTarget, description))

class MoveBehaviour : public PathMove {
 public:
  glm::vec3 pathOffset{0};    // bends the path in the middle
  bool faceMovePath = false;  // its right side points forward

 protected:
  std::vector<glm::vec3> WayPoints(glm::vec3 from, glm::vec3 to) const override {
    return {(from + to) * 0.5f + pathOffset};
  }
  bool FacesPath() const override { return faceMovePath; }
};
ENGINE_DESCRIBE(MoveBehaviour, (PathMove), (pathOffset, faceMovePath))

class MovePathBehavior : public PathMove {
 public:
  std::vector<engine::Ref<engine::SceneObject>> pathOffsetList;

 protected:
  std::vector<glm::vec3> WayPoints(glm::vec3 from, glm::vec3 to) const override;
};
ENGINE_DESCRIBE(MovePathBehavior, (PathMove), (pathOffsetList))

/// Lets objects exchange their positions.
class SwitchPostionBehaviour : public Core::InteractBehaviourTrigger {
 public:
  std::vector<engine::Ref<engine::SceneObject>> targetList;
  bool resetParent = false;  // they also exchange their parents

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(SwitchPostionBehaviour, (Core::InteractBehaviourTrigger), (targetList, resetParent))

}  // namespace ZM::LK::Lesson
