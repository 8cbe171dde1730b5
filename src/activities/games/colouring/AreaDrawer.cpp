#include "activities/games/colouring/AreaDrawer.h"

#include "engine/stage/Camera.h"

namespace Inkleaf {
namespace {

const engine::Camera& Eye() { return *engine::Ref(engine::Camera::Main()); }

}  // namespace

void AreaDrawer::Adopt() {
  drawOverlapingPaintings = true;  // the boxes of a picture's parts lie over each other, however many there are
  mostOverlapping = SIZE_MAX;
  painting->paintingDrawers = {this};
  painting->InitializeWithInspectorSettings();
  ToggleEnable(true);
}

bool AreaDrawer::IsDrawingOn(glm::vec2 pixel) const {
  return std::ranges::any_of(GetinvolvedPaintingsDictionary(Eye().GetTransform(), Eye().ToWorld(pixel)),
                             [&](const Involved& hit) {
                               const glm::vec2 last = painting->TextureDimensions() - 1.f;
                               const glm::ivec2 texel = glm::clamp(hit.texelPoint, glm::vec2(0), last);
                               return hit.painting == painting && painting->GetCurrentTexture()->At(texel).a > 0;
                             });
}

void AreaDrawer::BeginStroke(int fingerId, glm::vec2 pixel) {
  OnPaintingStart(NewHandle(fingerId), Eye().GetTransform(), Eye().ToWorld(pixel));
}

void AreaDrawer::ContinueStroke(int handle, glm::vec2 pixel) {
  OnPainting(handle, Eye().GetTransform(), Eye().ToWorld(pixel));
}

bool AreaDrawer::EndStroke(int fingerId, glm::vec2 pixel) {
  const std::optional<int> handle = TakeHandle(fingerId);
  if (handle) OnPaintingEnd(*handle, Eye().GetTransform(), Eye().ToWorld(pixel));
  return handle.has_value();
}

}  // namespace Inkleaf
