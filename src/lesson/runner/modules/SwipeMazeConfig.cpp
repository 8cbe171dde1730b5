#include "lesson/runner/modules/SwipeMazeConfig.h"

#include <fmt/format.h>

#include <map>
#include <stdexcept>

namespace Inkleaf {

std::vector<std::vector<CellBasicProperty>> SwipeMazeConfig::CellsInfos() const {
  const std::size_t height = cellsInfomation.size();
  std::size_t width = 0;
  for (const std::string& row : cellsInfomation) width = std::max(width, row.size());

  std::vector cells(width, std::vector<CellBasicProperty>(height));
  std::map<char, int> endsOfPair;
  for (std::size_t x = 0; x < width; ++x) {
    for (std::size_t y = 0; y < height; ++y) {
      const std::string& row = cellsInfomation[height - 1 - y];
      const char sign = x < row.size() ? row[x] : ' ';
      CellBasicProperty& cell = cells[x][y];
      cell.CellIndex = {x, y};
      if (sign >= '1' && sign <= '9') {
        cell.CellState = CellStateEnum::Insect;
        cell.ClueId = sign - '1';
        cell.InsectId = endsOfPair[sign]++;
      } else if (sign == '#' || sign == '*') {
        cell.CellState = CellStateEnum::Blocker;
        cell.ObstacleId = sign == '*';
      } else if (sign >= 'a' && sign <= 'z') {
        cell.CellState = CellStateEnum::Blocker;
        cell.ObstacleId = sign - 'a';
      } else if (sign == ' ') {
        cell.CellState = CellStateEnum::Disable;
      } else if (sign != '.') {
        throw std::runtime_error(
            fmt::format("a maze is made of 1 to 9, #, *, a to z, . and blanks, but a row is \"{}\"", row));
      }
    }
  }
  for (const auto& [pair, ends] : endsOfPair) {
    if (ends != 2) throw std::runtime_error(fmt::format("a pair has two ends, but {} has {} in this maze", pair, ends));
  }
  return cells;
}

}  // namespace Inkleaf
