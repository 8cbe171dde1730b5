/*
 * Keeps a texture paintable: strokes go stamp by stamp to a TextureUpdater, which holds the
 * working pixels and returns the area it touched. Those areas gather per handle during the frame,
 * and OnLateFrame copies them to the shown texture. Initialisation creates the updater, and stroke
 * calls do nothing until it exists. Each stroke's last point is kept under its handle, so Draw can
 * fill the gap since the previous call.
 */
#include "lesson/painting/Painting.h"

#include "engine/base/Log.h"
#include "engine/stage/Collider.h"
#include "lesson/painting/PaintProperties.h"
#include "lesson/painting/PaintingUtils.h"

namespace ZM::Painting {

using engine::Sprite;

Sprite* Painting::SpriteOf(const engine::SceneObject& object, std::string_view textureName) {
  const std::vector<Sprite*> sprites = object.GetAll<Sprite>();
  const std::size_t index = textureName == MainTexture ? 0 : 1;
  return index < sprites.size() ? sprites[index] : nullptr;
}

void Painting::ShowOn(engine::SceneObject& object, std::string_view textureName,
                      std::shared_ptr<engine::Texture> texture) {
  const Sprite& main = object.GetOrAdd<Sprite>();
  Sprite* sprite = SpriteOf(object, textureName);
  if (!sprite) {
    sprite = &object.Add<Sprite>();
    if (!main.LocalBounds().Empty()) sprite->size = main.LocalBounds().Size();
    sprite->sortingLayer = main.sortingLayer;
    sprite->order = main.order;
  }
  sprite->texture = std::move(texture);
  // PaintingDrawer finds paintings through their colliders, so an object without one could not be
  // painted on.
  if (object.Get<engine::Collider>()) return;
  engine::log::Message("You forgot about Mesh Collider :(, adding one...");
  object.Add<engine::BoxCollider>();
}

void Painting::OnCreated() {
  if (initializeOnAwake) InitializeWithInspectorSettings();
}

void Painting::InitializeWithInspectorSettings() {
  const Sprite* sprite = SpriteOf(Object(), shaderTextureName);
  if (updater || !sprite || !sprite->texture) return;
  Initialize(copyTexture ? Utils::CopyTexture(*sprite->texture) : sprite->texture.Share(), textureIsEmpty,
             shaderTextureName);
}

void Painting::Initialize(std::shared_ptr<engine::Texture> texture, bool isEmpty, std::string textureName) {
  if (updater) return;
  // Must come before the move below, which leaves `texture` empty.
  updater.emplace(*texture, isEmpty);
  textureIsEmpty = isEmpty;
  shaderTextureName = std::move(textureName);
  modifiedTexture = std::move(texture);
  modifiedTexture->wrap = engine::Texture::Wrap::Clamp;
  ShowOn(Object(), shaderTextureName, modifiedTexture);
  OnTextureSet(modifiedTexture);
}

void Painting::StartDrawing(int id, glm::vec2 texelPoint, const PaintProperties& brush) {
  if (!updater) return;
  OnPaintingStart(*this, id);
  // Drops any point left under this handle, so Draw takes the new one as a beginning and draws no
  // line to it.
  ForgetStroke(id);
  Draw(id, texelPoint, brush);
}

void Painting::Draw(int id, glm::vec2 texelPoint, const PaintProperties& brush) {
  if (!updater) return;
  const auto [last, isFirst] = lastTexelPoints.try_emplace(id, texelPoint);
  const glm::vec2 from = std::exchange(last->second, texelPoint);
  if (!isFirst && glm::distance(from, texelPoint) < 0.00001f) return;
  if (isFirst || !brush.drawLine) return DrawOnTexelPoint(id, texelPoint, brush);
  // From (0, 0) to (9, 0) with a smoothness of 3 this stamps at x = 3, 6 and 9. The starting point
  // is left out because the previous call stamped it.
  const glm::vec2 step = (texelPoint - from) / static_cast<float>(smoothness);
  for (int i = 1; i <= smoothness; ++i) DrawOnTexelPoint(id, from + step * static_cast<float>(i), brush);
}

void Painting::StopDrawing(int id) {
  if (!updater) return;
  OnPaintingStop(*this, id);
  ForgetStroke(id);
}

void Painting::DrawOnTexelPoint(int id, glm::vec2 point, const PaintProperties& brush) {
  constexpr float farAway = 1e6;
  PushMoficationArea(updater->Draw(glm::clamp(point, -farAway, farAway), brush), id);
}

void Painting::OnLateFrame() {
  if (!updater) return;
  const glm::ivec2 size = updater->Size();
  for (const auto& [id, changed] : modifications) {
    const PaintingModificationData area = changed.Within(size.x, size.y);
    // An empty area must be skipped before its corner is used as an index into the pixels.
    if (!area.HasChanges()) continue;
    const Pixel& first = updater->TexturePixels()[std::size_t(area.SmallY) * size.x + area.SmallX];
    // The last argument is the length of a whole row, since the area's rows lie that far apart in
    // the working copy.
    modifiedTexture->Write({area.SmallX, area.SmallY}, {area.BigX - area.SmallX, area.BigY - area.SmallY},
                           reinterpret_cast<const std::uint8_t*>(&first), size.x * sizeof(Pixel));
  }
  modifications.clear();
}

// Reads the sprite's texture and not the working copy, so stamps from this frame count only after
// OnLateFrame. An alpha of 1 still counts as invisible.
int Painting::GetNonAlphaPixelNum() const {
  const Sprite* sprite = SpriteOf(Object(), shaderTextureName);
  const std::vector<Pixel> pixels =
      sprite && sprite->texture ? Utils::GetPixels(*sprite->texture) : std::vector<Pixel>();
  const auto seen = std::ranges::count_if(pixels, [](Pixel pixel) { return pixel.a > 1; });
  engine::log::Message("GetNonAlphaPixelNum total:{}, non alpha:{}", pixels.size(), seen);
  return static_cast<int>(seen);
}

void Painting::RegisterStatistic(IModifyTextureStatistic& statistic) {
  if (updater) updater->RegisterStatistic(statistic);
}

void Painting::UnregisterStatistic(IModifyTextureStatistic& statistic) {
  if (updater) updater->UnregisterStatistic(statistic);
}

}  // namespace ZM::Painting
