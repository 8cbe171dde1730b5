#include "engine/stage/Graphic.h"

#include "engine/scene/SceneObject.h"

namespace engine {

Box Graphic::WorldBounds() const {
  const Box local = LocalBounds();
  Box world;
  if (local.Empty()) return world;
  for (const glm::vec2 corner :
       {local.min, local.max, glm::vec2(local.min.x, local.max.y), glm::vec2(local.max.x, local.min.y)}) {
    world.Add(glm::vec2(GetTransform().ToWorld({corner, 0})));
  }
  return world;
}

Box BoundsBelow(const SceneObject& object, Include which) {
  Box all;
  for (const Graphic* graphic : object.GetAllBelow<Graphic>(which)) all.Add(graphic->WorldBounds());
  return all;
}

}  // namespace engine
