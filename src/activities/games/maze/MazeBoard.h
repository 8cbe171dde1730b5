#pragma once

#include "lesson/runner/modules/SwipeMazeConfig.h"

#include <optional>
#include <vector>

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

using Inkleaf::CellBasicProperty;
using Inkleaf::CellStateEnum;

/// The rules of connecting pairs: a finger draws a line from an insect through free cells to its partner. Places count
/// in cells, x to the right and y up, and whole numbers are their middles.
class MazeBoard {
 public:
  using Path = std::vector<glm::ivec2>;
  /// The sound after a move.
  struct Answer {
    std::optional<glm::ivec2> voice{};  // of the insect there
    bool dropped = false;               // an unfinished line was removed
  };

  explicit MazeBoard(std::vector<std::vector<CellBasicProperty>> cells = {});

  /// On an insect a line begins, in place of the one that its pair had.
  Answer Press(glm::ivec2 index);
  /// The finger is over a cell, so far from its middle.
  Answer Move(glm::ivec2 index, glm::vec2 offset);
  Answer Release();

  glm::ivec2 Size() const;
  /// Disabled if the grid has none.
  CellBasicProperty At(glm::ivec2 index) const;
  /// From one insect of the pair; empty where it has no line.
  const Path& Line(int clueId) const { return lines.at(clueId); }
  bool IsConnected(int clueId) const;
  bool IsSolved() const;
  /// A way for each pair, none of which crosses another; empty if there is no such solution.
  std::vector<Path> Solution() const;
  /// The pair whose line is being drawn, and where the finger holds its tip.
  std::optional<int> Drawing() const { return drawing; }
  glm::vec2 Tip() const { return tip; }

 private:
  bool IsSoil(glm::ivec2 index) const;
  bool Connect(std::vector<Path>& ways, const Path& goals, std::size_t pair) const;
  void Extend(glm::ivec2 index);
  /// To so many cells.
  void CutBack(int clueId, std::size_t length);

  std::vector<std::vector<CellBasicProperty>> cells;
  std::vector<Path> lines;  // by pair
  std::optional<int> drawing;
  glm::vec2 tip{0};
};

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
