#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"
#include "engine/stage/Collider.h"
#include "engine/stage/Picture.h"

#include <optional>
#include <vector>

namespace ZM::LK::Lesson {

/// The look of a dragged thing, on the same object as its ZMDrag2D and SortingGroup: it lies above everything on the
/// stage until it has come to rest, tilts in the direction of the movement and casts a shadow. Over any target that has
/// room, right or wrong, it sinks and gets a grey ring.
class Carried : public engine::Component {
 public:
  float lean = 14;          // degrees at most
  bool showsPlaces = true;  // false for things that can be put anywhere

  void OnCreated() override;
  void OnDisabled() override { Lift({}); }

 private:
  void Lift(std::optional<int> order);
  void PickUp();
  void Follow();
  void LetGo();
  engine::Routine Settle();
  bool IsOverPlace();

  engine::Ref<engine::SceneObject> looks;  // parts/Carried, while it is dragged
  engine::RoutineHandle settling;
  engine::Ref<engine::Picture> light;
  engine::Ref<engine::SceneObject> shadow;
  std::vector<engine::Collider*> under;
  glm::vec3 restAngles{0};
  float lastX = 0;
  float angle = 0, height = 0, glow = 0;  // these approach their target values smoothly
};
ENGINE_DESCRIBE(Carried, (engine::Component), (lean, showsPlaces))

}  // namespace ZM::LK::Lesson
