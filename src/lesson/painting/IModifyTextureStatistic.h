#pragma once

#include "engine/base/Owner.h"
#include "lesson/painting/Pixel.h"

namespace ZM::Painting {

/// The base of observers of a painting. They get every pixel under a stamp, changed or not. The drawing types Rainbow
/// and Fill don't report any.
class IModifyTextureStatistic : public engine::Owner {
 public:
  virtual void StartDrawCall() {}
  virtual void RecordPixel(Pixel currentPixelBeforeModification, Pixel stampPixel, int posX, int posY) = 0;
  virtual void UpdatePixel(Pixel newPixel) = 0;
  virtual void FinishDrawCall() {}
};

}  // namespace ZM::Painting
