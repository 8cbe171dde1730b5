#pragma once

#include "engine/base/Owner.h"
#include "lesson/painting/Pixel.h"

namespace ZM::Painting {

/// Watches a painting. It hears of every pixel under a stamp, changed or not; the rainbow and filling tell nothing.
class IModifyTextureStatistic : public engine::Owner {
 public:
  virtual void StartDrawCall() {}
  virtual void RecordPixel(Pixel currentPixelBeforeModification, Pixel stampPixel, int posX, int posY) = 0;
  virtual void UpdatePixel(Pixel newPixel) = 0;
  virtual void FinishDrawCall() {}
};

}  // namespace ZM::Painting
