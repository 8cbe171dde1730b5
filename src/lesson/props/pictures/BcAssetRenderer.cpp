#include "lesson/props/pictures/BcAssetRenderer.h"

#include "common/collections/SpriteLibrary.h"
#include "engine/stage/Picture.h"
#include "engine/stage/Sprite.h"
#include "engine/ui/Image.h"

namespace Inkleaf {

void BcAssetRenderer::Initialize() {
  if (!renderer) renderer = Object().Get<engine::Image>();
  if (!renderer) renderer = Object().Get<engine::Sprite>();
  if (!renderer) renderer = Object().Get<engine::Picture>();
}

engine::Graphic& BcAssetRenderer::Renderer() {
  Initialize();
  return *renderer;
}

void BcAssetRenderer::UpdateAsset(const SpriteEntry* entry, bool bright) {
  auto* picture = dynamic_cast<engine::Picture*>(&Renderer());
  const bool fits = entry && (picture ? bool(entry->Svg) : bool(entry->Sprite));
  ToggleAsset(fits);
  if (!fits) return;
  if (picture) picture->SetPicture(entry->Svg);
  if (auto* image = dynamic_cast<engine::Image*>(&Renderer())) image->SetTexture(entry->Sprite.Share());
  if (auto* sprite = dynamic_cast<engine::Sprite*>(&Renderer())) sprite->texture = entry->Sprite;
  ToggleAssetBrightness(bright);
}

void BcAssetRenderer::ToggleAssetBrightness(bool bright) {
  Renderer().tint = bright ? engine::Color() : engine::Color{0.5f, 0.5f, 0.5f};
}

}  // namespace Inkleaf
