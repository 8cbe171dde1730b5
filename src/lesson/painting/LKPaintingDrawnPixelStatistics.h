#pragma once

#include "lesson/painting/IModifyTextureStatistic.h"

namespace ZM::Painting {

/// Counts the pixels of a white picture that were painted in the right colour, and those in a wrong one. Counts can
/// fall below 0.
class LKPaintingDrawnPixelStatistics : public IModifyTextureStatistic {
 public:
  LKPaintingDrawnPixelStatistics() = default;
  explicit LKPaintingDrawnPixelStatistics(engine::Color right) : rightColor(ToPixel(right)) {}

  bool ignoreWrongPixels = false;  // every colour counts as right

  int DrawnRightPixelsCount() const { return right; }
  int DrawnWrongPixelsCount() const { return wrong; }
  void ResetWrongPixelsCount() { wrong = 0; }
  bool DidPixelChanged(Pixel pixel) const { return !AreEqual(pixel, before); }

  void RecordPixel(Pixel current, Pixel, int, int) override { before = current; }
  void UpdatePixel(Pixel pixel) override {
    if (pixel == before || !DidPixelChanged(pixel)) return;
    if (ignoreWrongPixels || AreEqual(pixel, rightColor)) {
      ++right;
      if (!AreEqualExceptAlpha(before, kWhite)) --wrong;
    } else if (AreEqualExceptAlpha(pixel, kWhite)) {  // erased
      --(AreEqual(before, rightColor) ? right : wrong);
    } else {
      ++wrong;
      if (AreEqual(before, rightColor)) --right;
    }
  }

 private:
  static constexpr Pixel kWhite{255, 255, 255, 255};

  Pixel rightColor, before;
  int right = 0, wrong = 0;
};

}  // namespace ZM::Painting
