#pragma once

#include <glm/common.hpp>
#include <glm/vec4.hpp>

#include <cstdint>
#include <optional>
#include <string_view>

namespace engine {

/// A colour with straight (not premultiplied) alpha, each part from 0 to 1.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  glm::vec4 Vector() const { return {r, g, b, a}; }
  /// Red in the lowest byte, as vertex buffers want it.
  std::uint32_t Packed() const;

  /// "#RGB", "#RRGGBB", "#RRGGBBAA" or a name of the palette ("ink", "paper", …) or of the web ("red").
  static std::optional<Color> Parse(std::string_view text);

  friend bool operator==(const Color&, const Color&) = default;
};

/// Names a colour for Color::Parse. The application's palette is read from assets/colors.json.
void NameColor(std::string_view name, Color color);

inline Color operator*(const Color& x, const Color& y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }

inline Color Mix(const Color& a, const Color& b, float part) {
  return {glm::mix(a.r, b.r, part), glm::mix(a.g, b.g, part), glm::mix(a.b, b.b, part), glm::mix(a.a, b.a, part)};
}

}  // namespace engine
