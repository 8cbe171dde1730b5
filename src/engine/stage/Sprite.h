#pragma once

#include "engine/drawing/PictureAsset.h"
#include "engine/stage/Graphic.h"

#include <optional>

namespace engine {

/// Shows a picture made of pixels in the world, around its object's place: { "Sprite": "photos/panda" }.
class Sprite : public Graphic {
 public:
  Asset<Texture> texture;
  std::optional<glm::vec2> size;  // default: one unit per 100 pixels

  Box LocalBounds() const override;
  void Draw(DrawList& list, const Place& place) const override;
};
ENGINE_DESCRIBE(Sprite, (Graphic), (texture, size))

}  // namespace engine
