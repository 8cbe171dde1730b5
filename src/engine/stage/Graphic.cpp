#include "engine/stage/Graphic.h"

#include "engine/scene/SceneObject.h"

namespace engine {

Box Graphic::WorldBounds() const {
  const Box local = LocalBounds();
  Box world;
  if (local.Empty()) return world;
  for (const glm::vec2 corner : local.Corners()) {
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
