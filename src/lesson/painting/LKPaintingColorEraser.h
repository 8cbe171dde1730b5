#pragma once

#include "engine/tween/Tween.h"
#include "lesson/painting/Painting.h"

namespace ZM::Painting {

/// Wipes all colours but one off a painting, tile by tile from the bottom up. Transparent pixels stay transparent.
class LKPaintingColorEraser : public engine::Owner {
 public:
  static constexpr int AreaSize = 200;     // of a tile, in pixels
  static constexpr float Duration = 0.3f;  // seconds

  LKPaintingColorEraser(Painting& painting, engine::Color colorToKeep, engine::Color restoredColor);

  engine::Event<> OnColourErased;  // once for each wipe

  /// A wipe that is still running is finished first.
  void Erase();

 private:
  void EraseUpTo(float part);
  void Erase(const PaintingModificationData& tile);

  engine::Ref<Painting> painting;
  Pixel colorToKeep, restoredColor;
  engine::Tween wiping;
  int nextTile = 0;
};

}  // namespace ZM::Painting
