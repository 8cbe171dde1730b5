/*
 * Prepares a brush by reading its stamp's pixels and size into memory, where drawing code gets
 * them without touching the texture again.
 */
#include "lesson/painting/PaintProperties.h"

#include "engine/base/Log.h"
#include "lesson/painting/PaintingUtils.h"

namespace ZM::Painting {

void PaintProperties::Initialize() {
  ApplyStampTexture();
  if (drawingType == DrawingType::Fill) useCustomColor = true;
  initialized = true;
}

void PaintProperties::Initialize(engine::Asset<engine::Texture> stamp) {
  stampTexture = std::move(stamp);
  Initialize();
}

void PaintProperties::ApplyStampTexture() {
  if (!stampTexture) return engine::log::Error("No stamp specified :(");
  SetUpStamp(*stampTexture);
}

void PaintProperties::SetUpStamp(const engine::Texture& stamp) {
  stampPixels = Utils::GetPixels(stamp);
  stampSize = stamp.Size();
}

// Without a colour the earlier one stays, so custom colouring can be switched off and on again.
void PaintProperties::SetCustomColor(bool use, std::optional<engine::Color> color) {
  useCustomColor = use;
  if (color) customColor = *color;
}

}  // namespace ZM::Painting
