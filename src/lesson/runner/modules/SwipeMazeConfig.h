#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/fields/Describe.h"

#include <glm/vec2.hpp>

#include <string>
#include <vector>

namespace Inkleaf {

enum class CellStateEnum { Disable, Available, Insect, Occupied, Blocker };

/// A cell of a maze. An id of -1 means none.
struct CellBasicProperty {
  glm::ivec2 CellIndex{-1};
  CellStateEnum CellState = CellStateEnum::Available;
  int ClueId = -1;    // the pair that the cell belongs to, from 0
  int InsectId = -1;  // 0 or 1: which end of the pair it is
  int ObstacleId = -1;
  int colorId = -1;  // colour of the line that covers the cell
};

/// The grid in which the child connects pairs. Each text is a row, from the top:
///
///     "cellsInfomation": ["1...3",       1 to 9 are the ends of a pair, # is a stone, * a mushroom,
///                         ".#2..",       . a free cell, and a blank no cell at all
///                         "1.2.3"]
///
/// Other obstacles are letters: c is the third obstacle of the cell's template.
class SwipeMazeConfig : public engine::DataAsset {
 public:
  std::vector<std::string> cellsInfomation;
  float cellWidth = 1;
  float cellHeight = 1;

  /// Returns the cells by x from the left, then by y from the bottom. Throws on an unknown character, or if a pair
  /// doesn't have exactly two ends.
  std::vector<std::vector<CellBasicProperty>> CellsInfos() const;
};
ENGINE_DESCRIBE(SwipeMazeConfig, (engine::DataAsset), (cellsInfomation, cellWidth, cellHeight))

}  // namespace Inkleaf
