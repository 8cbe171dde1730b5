#include "activities/games/maze/MazeBoard.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <array>
#include <utility>

namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze {

using State = CellStateEnum;

MazeBoard::MazeBoard(std::vector<std::vector<CellBasicProperty>> grid) : cells(std::move(grid)) {
  int pairs = 0;
  for (const auto& column : cells) {
    for (const CellBasicProperty& cell : column) pairs = std::max(pairs, cell.ClueId + 1);
  }
  lines.resize(pairs);
}

MazeBoard::Answer MazeBoard::Press(glm::ivec2 index) {
  if (drawing || IsSolved() || At(index).CellState != State::Insect) return {};
  drawing = At(index).ClueId;
  CutBack(*drawing, 0);
  lines[*drawing] = {index};
  tip = index;
  return {.voice = index};
}

MazeBoard::Answer MazeBoard::Move(glm::ivec2 index, glm::vec2 offset) {
  if (!drawing) return {};
  Path& line = lines[*drawing];
  const glm::ivec2 last = line.back(), way = glm::abs(index - last);
  const glm::vec2 finger = glm::vec2(index) + offset;
  if (way.x > 1 || way.y > 1) return Release();
  if (way.x == 1 && way.y == 1) {  // goes around the corner, sideways first if possible
    index = IsSoil({index.x, last.y}) ? glm::ivec2(index.x, last.y) : glm::ivec2(last.x, index.y);
    if (!IsSoil(index)) return {};
  }

  const CellBasicProperty cell = At(index);
  if (const auto own = std::ranges::find(line, index); own != line.end()) {
    CutBack(*drawing, own - line.begin() + 1);
    tip = finger;
    return index != last && cell.CellState == State::Insect ? Answer{.voice = index} : Answer{};
  }
  if (cell.CellState == State::Blocker) return Release();
  if (cell.CellState == State::Insect && cell.ClueId == drawing) {
    line.push_back(index);
    drawing.reset();
    return {.voice = index};
  }
  if (!IsSoil(index)) return {};
  if (cell.CellState == State::Occupied) CutBack(cell.ClueId, 0);
  if (glm::distance(finger, glm::vec2(last)) > 1) Extend(index);
  tip = finger;
  return {};
}

MazeBoard::Answer MazeBoard::Release() {
  if (!drawing) return {};
  CutBack(*std::exchange(drawing, {}), 0);
  return {.dropped = true};
}

void MazeBoard::Extend(glm::ivec2 index) {
  lines[*drawing].push_back(index);
  cells[index.x][index.y] = {.CellIndex = index, .CellState = State::Occupied, .ClueId = *drawing};
}

void MazeBoard::CutBack(int clueId, std::size_t length) {
  for (Path& line = lines[clueId]; line.size() > length; line.pop_back()) {
    const glm::ivec2 index = line.back();
    if (At(index).CellState == State::Occupied) cells[index.x][index.y] = {.CellIndex = index};
  }
}

glm::ivec2 MazeBoard::Size() const { return {cells.size(), cells.empty() ? 0 : cells.front().size()}; }

CellBasicProperty MazeBoard::At(glm::ivec2 index) const {
  const bool inside = index.x >= 0 && index.y >= 0 && index.x < Size().x && index.y < Size().y;
  return inside ? cells[index.x][index.y] : CellBasicProperty{.CellState = State::Disable};
}

bool MazeBoard::IsSoil(glm::ivec2 index) const {
  return At(index).CellState == State::Available || At(index).CellState == State::Occupied;
}

bool MazeBoard::IsConnected(int clueId) const {
  return Line(clueId).size() > 1 && At(Line(clueId).back()).CellState == State::Insect;
}

bool MazeBoard::IsSolved() const {
  return std::ranges::all_of(cells, [this](const auto& column) {
    return std::ranges::all_of(column, [this](const CellBasicProperty& cell) {
      return cell.CellState != State::Insect || IsConnected(cell.ClueId);
    });
  });
}

std::vector<MazeBoard::Path> MazeBoard::Solution() const {
  std::vector<Path> ways(lines.size());
  Path goals(lines.size());
  for (const auto& column : cells) {
    for (const CellBasicProperty& cell : column) {
      if (cell.CellState != State::Insect) continue;
      if (cell.InsectId == 0) {
        ways.at(cell.ClueId) = {cell.CellIndex};
      } else {
        goals.at(cell.ClueId) = cell.CellIndex;
      }
    }
  }
  if (!Connect(ways, goals, 0)) return {};
  return ways;
}

/// Completes the paths of this pair and of all later ones. Returns false if that is impossible.
bool MazeBoard::Connect(std::vector<Path>& ways, const Path& goals, std::size_t pair) const {
  if (pair == ways.size()) return true;
  if (ways[pair].empty() || ways[pair].back() == goals[pair]) return Connect(ways, goals, pair + 1);
  const glm::ivec2 tip = ways[pair].back(), goal = goals[pair];
  std::array<glm::ivec2, 4> around{{{tip.x + 1, tip.y}, {tip.x - 1, tip.y}, {tip.x, tip.y + 1}, {tip.x, tip.y - 1}}};
  std::ranges::sort(around, {}, [goal](glm::ivec2 cell) { return glm::length(glm::vec2(goal - cell)); });
  for (const glm::ivec2 cell : around) {
    const bool taken = std::ranges::any_of(ways, [cell](const Path& way) { return std::ranges::count(way, cell) > 0; });
    if (cell != goal && (taken || !IsSoil(cell))) continue;
    const auto adjoins = [cell](glm::ivec2 earlier) { return glm::distance(glm::vec2(cell), glm::vec2(earlier)) <= 1; };
    if (std::any_of(ways[pair].begin(), ways[pair].end() - 1, adjoins)) continue;  // there is a shorter way
    ways[pair].push_back(cell);
    if (Connect(ways, goals, pair)) return true;
    ways[pair].pop_back();
  }
  return false;
}

}  // namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze
