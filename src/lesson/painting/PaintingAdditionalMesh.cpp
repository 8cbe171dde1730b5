/*
 * Shows a painting's texture on another object and follows it through OnTextureSet.
 */
#include "lesson/painting/PaintingAdditionalMesh.h"

namespace ZM::Painting {

void PaintingAdditionalMesh::Initialize(Painting& shown, std::string name) {
  if (std::exchange(initialized, true)) return;
  painting = &shown;
  textureName = std::move(name);
  shown.OnTextureSet.Add(this, &PaintingAdditionalMesh::Show);
  // A painting initialised earlier has already raised its event, so its texture is fetched here.
  if (shown.GetCurrentTexture()) Show(shown.GetCurrentTexture());
}

void PaintingAdditionalMesh::Show(const std::shared_ptr<engine::Texture>& texture) {
  Painting::ShowOn(Object(), textureName.empty() ? painting->shaderTextureName : textureName, texture);
}

}  // namespace ZM::Painting
