#pragma once

#include "engine/base/Color.h"

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace ZM::Painting {

/// The four bytes of a pixel, as in a texture.
struct Pixel {
  std::uint8_t r = 0, g = 0, b = 0, a = 0;

  friend bool operator==(Pixel, Pixel) = default;
};

inline std::uint8_t ClampByte(int value) { return static_cast<std::uint8_t>(std::clamp(value, 0, 255)); }
/// Halves are rounded to the even neighbour.
inline std::uint8_t ClampByte(float value) {
  return static_cast<std::uint8_t>(std::rint(std::clamp(value, 0.f, 255.f)));
}

inline Pixel ToPixel(engine::Color color, float full = 255) {
  return {ClampByte(color.r * full), ClampByte(color.g * full), ClampByte(color.b * full), ClampByte(color.a * full)};
}
/// Returns the colour that a brush paints. It differs from ToPixel: a half is 128.
inline Pixel ToPaint(engine::Color color) { return ToPixel(color, 256); }

// Painted colours are equal when no channel differs by more than 1.
inline bool AreEqualExceptAlpha(Pixel x, Pixel y) {
  return std::abs(x.r - y.r) <= 1 && std::abs(x.g - y.g) <= 1 && std::abs(x.b - y.b) <= 1;
}
inline bool AreEqual(Pixel x, Pixel y) { return AreEqualExceptAlpha(x, y) && std::abs(x.a - y.a) <= 1; }

}  // namespace ZM::Painting
