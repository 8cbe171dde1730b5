#include "engine/ui/ScreenPlace.h"

#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Graphic.h"
#include "engine/stage/Groups.h"
#include "engine/ui/Canvas.h"

namespace engine {
namespace {

/// Returns the main camera if it shows the object's layer, otherwise the first camera that does.
const Camera* CameraOf(const SceneObject& object) {
  const auto sees = [&object](const Camera* camera) {
    return camera && (camera->LayerMask() & 1u << (object.layer & 31));
  };
  const Camera* found = Camera::Main();
  for (StagePass* pass : World::Get().Part<Stage>().Passes()) {
    const auto* camera = dynamic_cast<const Camera*>(pass);
    if (!sees(found) && sees(camera)) found = camera;
  }
  return sees(found) ? found : nullptr;
}

bool IsClear(const Graphic& graphic) {
  if (graphic.tint.a <= 0) return true;
  for (const SceneObject* at = &graphic.Object(); at; at = at->Parent()) {
    if (Groups::On(*at).alpha <= 0) return true;
  }
  return false;
}

}  // namespace

std::optional<glm::vec2> ScreenPlace::Of(const SceneObject& object, glm::vec3 point) {
  if (const Canvas* canvas = Canvas::Of(object)) return canvas->ToScreen(point);
  const Camera* camera = CameraOf(object);
  return camera ? std::optional(camera->ToScreen(point)) : std::nullopt;
}

Box ScreenPlace::Around(const SceneObject& object) {
  Box seen;
  for (const Graphic* graphic : object.GetAllBelow<Graphic>()) {
    const Box bounds = graphic->WorldBounds();
    if (bounds.Empty() || !graphic->IsRunning() || IsClear(*graphic)) continue;
    for (const glm::vec2 corner : {bounds.min, bounds.max}) {
      if (const auto pixel = Of(graphic->Object(), {corner, graphic->GetTransform().Position().z})) seen.Add(*pixel);
    }
  }
  return seen;
}

}  // namespace engine
