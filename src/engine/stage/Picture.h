#pragma once

#include "engine/drawing/PictureAsset.h"
#include "engine/stage/Graphic.h"

namespace engine {

/// Shows a vector picture in the world, in its own size: { "Picture": "garden/gate" }.
class Picture : public Graphic, public ShowsPicture {
 public:
  Asset<VectorPicture> picture;
  bool flipped = false;  // mirrored, so that a figure looks the other way

  Asset<VectorPicture> ShownPicture() const override { return picture; }
  void SetPicture(Asset<VectorPicture> value) override { picture = std::move(value); }
  /// Whether there is no drawing, or only the card that stands in for it.
  bool IsMissing() const;

  Box LocalBounds() const override;
  void Draw(DrawList& list, const Place& place) const override;
};
ENGINE_DESCRIBE(Picture, (Graphic, ShowsPicture), (picture, flipped))

}  // namespace engine
