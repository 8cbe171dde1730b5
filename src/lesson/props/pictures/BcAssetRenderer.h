#pragma once

#include "engine/stage/Graphic.h"

namespace Inkleaf {

struct SpriteEntry;

/// Shows an entry of a sprite library on the first of these components that its object has: Image, Sprite, Picture.
class BcAssetRenderer : public engine::Component {
 public:
  virtual void Initialize();
  virtual bool IsInitialized() const { return static_cast<bool>(renderer); }

  /// Shows nothing if there is no entry, or if the entry has no picture for this component.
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
