#include "activities/games/colouring/AreaDrawer.h"

#include "engine/stage/Camera.h"
#include "engine/stage/Collider.h"

namespace Inkleaf {
namespace {

const engine::Camera& Eye() { return *engine::Ref(engine::Camera::Main()); }

}  // namespace

void AreaDrawer::Adopt() {
  drawOverlapingPaintings = true;  // the boxes of a picture's parts lie over each other, however many there are
  mostOverlapping = SIZE_MAX;
  painting->paintingDrawers = {this};
  painting->InitializeWithInspectorSettings();
  if (totalPixel == 0) totalPixel = painting->GetNonAlphaPixelNum();
  ToggleEnable(true);
}

std::optional<engine::Color> AreaDrawer::ColorAt(glm::vec2 pixel) const {
  for (const Involved& hit : GetinvolvedPaintingsDictionary(Eye().GetTransform(), Eye().ToWorld(pixel))) {
    if (hit.painting != painting) continue;
    const glm::ivec2 texel = glm::clamp(hit.texelPoint, glm::vec2(0), painting->TextureDimensions() - 1.f);
    const engine::Color color = painting->GetCurrentTexture()->At(texel);
    if (color.a > 0) return color;
  }
  return {};
}

bool AreaDrawer::IsWhiteAt(glm::vec2 pixel) const {
  const auto color = ColorAt(pixel);
  return color && std::min({color->r, color->g, color->b}) > 0.98f;
}

std::optional<ZM::LK::Core::NextMove> NextRub(const AreaDrawer& part, int done,
                                              const std::function<bool(glm::vec2)>& isOn) {
  constexpr int kSteps = 12;
  constexpr float kAcross = 0.6f;
  const engine::Box page = part.painting->Object().Need<engine::Collider>().WorldBounds();
  std::vector<glm::vec2> white;
  glm::vec2 middle{0};
  for (int i = 0; i < kSteps * kSteps; ++i) {
    const glm::vec2 place = page.min + page.Size() * (glm::vec2(i % kSteps, i / kSteps) + 0.5f) / float{kSteps};
    const glm::vec2 pixel = Eye().ToScreen({place, 0});
    if (!part.IsWhiteAt(pixel) || !isOn(pixel)) continue;
    white.push_back(place);
    middle += place;
  }
  if (white.empty()) return {};
  middle /= static_cast<float>(white.size());
  const glm::vec2 spot =
      *std::ranges::min_element(white, {}, [&](glm::vec2 one) { return glm::distance(one, middle); });
  // A touch beside the part wouldn't paint.
  const glm::vec3 start(spot, 0), across(kAcross, 0, 0);
  return ZM::LK::Core::NextMove{
      ZM::LK::Core::TeachState::PaintingMove, {start, start - across, start + across, start}, done};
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
