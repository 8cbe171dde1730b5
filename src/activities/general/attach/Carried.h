#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/stage/Collider.h"
#include "engine/stage/Picture.h"

#include <vector>

namespace ZM::LK::Lesson {

/// Beside a ZMDrag2D and a SortingGroup: how a thing looks in a child's hand. It leans into its way and casts a shadow.
/// Over a place that has room, right or wrong, it comes down and gets a grey ring of stitches, which promises nothing.
class Carried : public engine::Component {
 public:
  float lean = 14;          // degrees at most
  bool showsPlaces = true;  // not for what may be put anywhere

  void OnCreated() override;

 private:
  void PickUp();
  void Follow();
  void LetGo();
  bool IsOverPlace();

  engine::Ref<engine::SceneObject> looks;  // parts/Carried, while it is held
  engine::Ref<engine::Picture> light;
  engine::Ref<engine::SceneObject> shadow;
  std::vector<engine::Collider*> under;
  glm::vec3 restAngles{0};
  float lastX = 0;
  float angle = 0, height = 0, glow = 0;  // these follow their aims softly
};
ENGINE_DESCRIBE(Carried, (engine::Component), (lean, showsPlaces))

}  // namespace ZM::LK::Lesson
