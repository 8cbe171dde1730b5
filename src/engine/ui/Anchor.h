#pragma once

#include <glm/vec2.hpp>

#include <optional>
#include <string_view>

namespace boost::json {
class value;
}

namespace engine {

class FieldReader;

/// Where a rectangle is attached to its parent: at one point, or at two between which it stretches. 0 is the parent's
/// left or lower edge, 1 the right or upper one.
struct Anchor {
  glm::vec2 min{0.5f}, max{0.5f};

  /// "top left", "bottom", "center", "stretch" both ways, or "top stretch" along the upper edge.
  static std::optional<Anchor> Named(std::string_view words);
  static Anchor At(glm::vec2 point) { return {point, point}; }
  static Anchor Stretch() { return {glm::vec2(0), glm::vec2(1)}; }

  bool Stretches(int axis) const { return min[axis] != max[axis]; }
  friend bool operator==(const Anchor&, const Anchor&) = default;
};
/// A name, [x, y], or [left, bottom, right, top].
void ReadField(Anchor& to, const boost::json::value& from, FieldReader& reader);

/// How large an author wants a rectangle. Without a number, a direction has the size of the content or, if the anchor
/// stretches there, of the span between the anchor's points. With a stretching anchor, the number is added to that
/// span.
struct Extent {
  std::optional<float> width, height;

  Extent() = default;
  Extent(std::optional<float> w, std::optional<float> h) : width(w), height(h) {}
  Extent(glm::vec2 both) : width(both.x), height(both.y) {}

  std::optional<float> operator[](int axis) const { return axis == 0 ? width : height; }
  friend bool operator==(const Extent&, const Extent&) = default;
};
/// [200, 80], [200, null] or a number for a square.
void ReadField(Extent& to, const boost::json::value& from, FieldReader& reader);

}  // namespace engine
