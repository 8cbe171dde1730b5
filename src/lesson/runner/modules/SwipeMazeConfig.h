#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/fields/Describe.h"

#include <glm/vec2.hpp>

#include <string>
#include <vector>

namespace Inkleaf {

enum class CellStateEnum { Disable, Available, Insect, Occupied, Blocker };

/// A cell of a maze. -1 is none.
struct CellBasicProperty {
  glm::ivec2 CellIndex{-1};
  CellStateEnum CellState = CellStateEnum::Available;
  int ClueId = -1;    // the pair, from 0
  int InsectId = -1;  // which of its two ends
  int ObstacleId = -1;
  int colorId = -1;  // of the line that covers it
};

/// The grid in which pairs are connected, written as it is seen:
///
///     "cellsInfomation": ["1...3",       1 to 9 are the ends of a pair, # is a stone, * a mushroom,
///                         ".#2..",       . a free cell, and a blank no cell at all
///                         "1.2.3"]
///
/// Other obstacles are letters: c is the third that the cell's template has.
class SwipeMazeConfig : public engine::DataAsset {
 public:
  std::vector<std::string> cellsInfomation;
  float cellWidth = 1;
  float cellHeight = 1;

  /// By x from the left, then by y from the bottom. Throws on a sign that means nothing, or a pair that isn't one.
  std::vector<std::vector<CellBasicProperty>> CellsInfos() const;
};
ENGINE_DESCRIBE(SwipeMazeConfig, (engine::DataAsset), (cellsInfomation, cellWidth, cellHeight))

}  // namespace Inkleaf
