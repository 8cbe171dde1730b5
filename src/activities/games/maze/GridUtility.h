#pragma once

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <vector>

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

/// Calculates the positions of a grid's cells around its middle, x to the right and y up.
struct GridUtility {
  static glm::vec3 CalculateLocalPositionByIndex(glm::ivec2 index, glm::ivec2 gridSize, glm::vec2 cellSize) {
    return {cellSize * (glm::vec2(index) - glm::vec2(gridSize - 1) / 2.f), 0};
  }
  /// The result is indexed by x, then by y.
  static std::vector<std::vector<glm::vec3>> GetCellsLocalPositions(glm::ivec2 gridSize, glm::vec2 cellSize) {
    std::vector all(gridSize.x, std::vector<glm::vec3>(gridSize.y));
    for (int x = 0; x < gridSize.x; ++x) {
      for (int y = 0; y < gridSize.y; ++y) all[x][y] = CalculateLocalPositionByIndex({x, y}, gridSize, cellSize);
    }
    return all;
  }
};

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
