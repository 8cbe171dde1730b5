#pragma once

#include "engine/stage/Graphic.h"

namespace Inkleaf {

struct SpriteEntry;

/// Shows an entry of a sprite library with whatever its object has: an image of the interface before a photo in the
/// world, and that before a drawing.
class BcAssetRenderer : public engine::Component {
 public:
  virtual void Initialize();
  virtual bool IsInitialized() const { return static_cast<bool>(renderer); }

  /// Shows nothing where there is no entry, or it has no picture of the renderer's kind.
  void UpdateAsset(const SpriteEntry* entry, bool bright);
  void ToggleAssetBrightness(bool bright);
  void ToggleAsset(bool on) { Renderer().SetEnabled(on); }
  engine::Material GetMaterial() { return Renderer().material; }

 private:
  engine::Graphic& Renderer();

  engine::Ref<engine::Graphic> renderer;
};
ENGINE_DESCRIBE(BcAssetRenderer, (engine::Component), (ToggleAssetBrightness, ToggleAsset))

}  // namespace Inkleaf
