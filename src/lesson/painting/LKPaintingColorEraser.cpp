/*
 * Repaints a painting in square tiles while a linear tween runs from 0 to 1. Each tween step wipes
 * the tiles that have become due in the working copy and reports them as changed, so the texture
 * follows at the end of the frame.
 */
#include "lesson/painting/LKPaintingColorEraser.h"

#include "lesson/painting/PaintingUtils.h"

namespace ZM::Painting {

LKPaintingColorEraser::LKPaintingColorEraser(Painting& of, engine::Color keep, engine::Color restored)
    : painting(&of), colorToKeep(ToPixel(keep)), restoredColor(ToPixel(restored)) {}

void LKPaintingColorEraser::Erase() {
  wiping.Complete();
  // Reset only after Complete, which can still run the old wipe's last tiles through this counter.
  nextTile = 0;
  wiping = engine::Tween::Value(this, 0.f, 1, Duration, &LKPaintingColorEraser::EraseUpTo)
               .Ease(engine::Ease::Linear)
               .OnDone(engine::Bind(this, [this] { OnColourErased(); }));
}

void LKPaintingColorEraser::EraseUpTo(float part) {
  if (!painting) return;
  // Rounds up, so 450 pixels give three tiles; the last is cut to 50 below.
  const glm::ivec2 size = painting->TextureDimensions(), tiles = (size + AreaSize - 1) / AreaSize;
  for (; nextTile < part * static_cast<float>(tiles.x * tiles.y); ++nextTile) {
    const int x = nextTile % tiles.x * AreaSize, y = nextTile / tiles.x * AreaSize;
    Erase(PaintingModificationData{x, y, x + AreaSize, y + AreaSize}.Within(size.x, size.y));
  }
}

void LKPaintingColorEraser::Erase(const PaintingModificationData& tile) {
  const auto width = static_cast<std::size_t>(painting->TextureDimensions().x);
  for (int y = tile.SmallY; y < tile.BigY; ++y) {
    for (Pixel& pixel : painting->GetCachedTexture().subspan(y * width + tile.SmallX, tile.BigX - tile.SmallX)) {
      if (pixel.a != 0 && !AreEqual(pixel, colorToKeep)) pixel = restoredColor;
    }
  }
  painting->PushMoficationArea(tile, Utils::GetPaintingHandle());
}

}  // namespace ZM::Painting
