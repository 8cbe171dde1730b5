#pragma once

#include "engine/ui/Arranger.h"

namespace engine {

/// Arranges its children in a line: the base of Row and Column. Children with `grow` share the remaining space.
class Line : public Arranger {
 public:
  float spacing = 0;
  glm::vec4 padding{0};  // to the left, bottom, right and top
  /// Where the children stand when there is room: "left", "top", …; with "stretch" they are as high as the row or as
  /// wide as the column.
  Anchor align;

  float WantedWidth() const override;
  float WantedHeight(float width) const override;
  std::uint64_t Fingerprint() const override;
  void Arrange(const Rectangle& own) const override;

 protected:
  explicit Line(int axis) : along(axis) {}

 private:
  glm::vec2 Padding() const { return {padding.x + padding.z, padding.y + padding.w}; }
  float Gaps(const Children& children) const {
    return spacing * static_cast<float>(children.empty() ? 0 : children.size() - 1);
  }
  /// Lets children grow into the room that is left, or shrink where there is too little.
  static void ShareOut(const Children& children, List<glm::vec2>& sizes, int axis, float left);
  List<glm::vec2> Sizes(const Children& children, float width) const;

  int along;
};
ENGINE_DESCRIBE(Line, (Arranger), (spacing, padding, align))

class Row : public Line {
 public:
  Row() : Line(0) {}
};
ENGINE_DESCRIBE(Row, (Line), ())

class Column : public Line {
 public:
  Column() : Line(1) {}
};
ENGINE_DESCRIBE(Column, (Line), ())

}  // namespace engine
