#pragma once

#include <algorithm>
#include <limits>

namespace ZM::Painting {

/// A rectangle of pixels that has changed. BigX and BigY are just outside it.
struct PaintingModificationData {
  int SmallX = std::numeric_limits<int>::max(), SmallY = std::numeric_limits<int>::max();
  int BigX = 0, BigY = 0;

  bool HasChanges() const { return SmallX < BigX && SmallY < BigY; }
  void Add(const PaintingModificationData& other) {
    if (!other.HasChanges()) return;
    *this = {std::min(SmallX, other.SmallX), std::min(SmallY, other.SmallY), std::max(BigX, other.BigX),
             std::max(BigY, other.BigY)};
  }
  /// Returns the part of the rectangle that is on a texture of this size.
  PaintingModificationData Within(int width, int height) const {
    return {std::max(SmallX, 0), std::max(SmallY, 0), std::min(BigX, width), std::min(BigY, height)};
  }
  friend bool operator==(const PaintingModificationData&, const PaintingModificationData&) = default;
};

}  // namespace ZM::Painting
