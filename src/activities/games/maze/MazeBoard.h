#pragma once

#include "lesson/runner/modules/SwipeMazeConfig.h"

#include <optional>
#include <vector>

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

using Inkleaf::CellBasicProperty;
using Inkleaf::CellStateEnum;

/// The rules of connecting pairs: a finger draws a line from an insect through free cells to its partner. Positions are
/// measured in cells, x to the right and y up; whole numbers are the middles of cells.
class MazeBoard {
 public:
  using Path = std::vector<glm::ivec2>;
  /// The sounds to play after a move.
  struct Answer {
    std::optional<glm::ivec2> voice{};  // play the voice of the insect at this position
    bool dropped = false;               // an unfinished line was removed
  };

  explicit MazeBoard(std::vector<std::vector<CellBasicProperty>> cells = {});

  /// If there is an insect, a line starts there, and replaces the pair's previous line.
  Answer Press(glm::ivec2 index);
  /// Call this while the finger is over a cell. `offset` is its distance from the cell's middle.
  Answer Move(glm::ivec2 index, glm::vec2 offset);
  Answer Release();

  glm::ivec2 Size() const;
  /// Returns a disabled cell if the index is outside the grid.
  CellBasicProperty At(glm::ivec2 index) const;
  /// The pair's line, which starts at one of its insects; empty if there is none.
  const Path& Line(int clueId) const { return lines.at(clueId); }
  bool IsConnected(int clueId) const;
  bool IsSolved() const;
  /// A way for each pair, none of which crosses another; empty if there is no such solution. The way is empty for a
  /// number that no pair has.
  std::vector<Path> Solution() const;
  /// The pair whose line is being drawn, and where the finger holds its tip.
  std::optional<int> Drawing() const { return drawing; }
  glm::vec2 Tip() const { return tip; }

 private:
  bool IsSoil(glm::ivec2 index) const;
  bool Connect(std::vector<Path>& ways, const Path& goals, std::size_t pair) const;
  void Extend(glm::ivec2 index);
  /// Shortens a line to this number of cells.
  void CutBack(int clueId, std::size_t length);

  std::vector<std::vector<CellBasicProperty>> cells;
  std::vector<Path> lines;  // by pair
  std::optional<int> drawing;
  glm::vec2 tip{0};
};

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
