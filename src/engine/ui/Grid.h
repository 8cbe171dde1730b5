#pragma once

#include "engine/ui/Arranger.h"

namespace engine {

/// Children in cells of one size, row by row from the upper left.
class Grid : public Arranger {
 public:
  int columns = 0, rows = 0;  // set at most one; if both are 0, a line has as many cells as fit
  glm::vec2 cell{0};          // size of a cell; 0 means the size of the largest child
  glm::vec2 spacing{0};
  glm::vec4 padding{0};               // to the left, bottom, right and top
  Anchor align = Anchor::At({0, 1});  // of all cells together if there is space left
  bool byColumns = false;             // fills one column after the other
  bool fromRight = false, fromBottom = false;
  bool alignLastLine = false;  // a last line that isn't full is aligned by itself

  float WantedWidth() const override;
  float WantedHeight(float width) const override;
  std::uint64_t Fingerprint() const override;
  void Arrange(const Rectangle& own) const override;

 private:
  glm::vec2 CellSize(const Children& children) const;
  /// The number of columns and rows for this many children in a space of size `room`.
  glm::ivec2 Counts(int children, glm::vec2 cellSize, glm::vec2 room) const;
  glm::vec2 BlockSize(glm::ivec2 counts, glm::vec2 cellSize) const;
  glm::vec2 Padding() const { return {padding.x + padding.z, padding.y + padding.w}; }
};
ENGINE_DESCRIBE(Grid, (Arranger),
                (columns, rows, cell, spacing, padding, align, byColumns, fromRight, fromBottom, alignLastLine))

}  // namespace engine
