#include "engine/ui/Grid.h"

#include "engine/base/Hasher.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

int LinesFor(int children, int perLine) { return std::max((children + perLine - 1) / perLine, 1); }

}  // namespace

glm::vec2 Grid::CellSize(const Children& children) const {
  glm::vec2 size = cell;
  for (const Rectangle* child : children) {
    if (cell.x <= 0) size.x = std::max(size.x, child->WantedWidth());
  }
  for (const Rectangle* child : children) {
    if (cell.y <= 0) size.y = std::max(size.y, child->WantedHeight(size.x));
  }
  return size;
}

glm::ivec2 Grid::Counts(int children, glm::vec2 cellSize, glm::vec2 room) const {
  if (columns > 0) return {columns, LinesFor(children, columns)};
  if (rows > 0) return {LinesFor(children, rows), rows};
  const auto fitting = [&](int axis) {
    const float step = cellSize[axis] + spacing[axis];
    if (step <= 0) return std::max(children, 1);
    constexpr float kRounding = 0.001f;
    const float count = std::floor((room[axis] + spacing[axis] + kRounding) / step);
    return static_cast<int>(std::clamp(count, 1.f, 1e6f));
  };
  return {fitting(0), fitting(1)};
}

glm::vec2 Grid::BlockSize(glm::ivec2 counts, glm::vec2 cellSize) const {
  return glm::vec2(counts) * cellSize + glm::vec2(glm::max(counts - 1, glm::ivec2(0))) * spacing;
}

float Grid::WantedWidth() const {
  const Children children = Arranged();
  const int count = static_cast<int>(children.size());
  const int across = columns > 0 ? std::min(columns, count) : rows > 0 ? LinesFor(count, rows) : count;
  return BlockSize({across, 0}, CellSize(children)).x + Padding().x;
}

float Grid::WantedHeight(float width) const {
  const Children children = Arranged();
  if (children.empty()) return Padding().y;
  const int count = static_cast<int>(children.size());
  const glm::vec2 size = CellSize(children);
  const glm::ivec2 counts = Counts(count, size, {width - Padding().x, 0});
  const int down = rows > 0 ? std::min(rows, count) : LinesFor(count, counts.x);
  return BlockSize({0, down}, size).y + Padding().y;
}

std::uint64_t Grid::Fingerprint() const {
  return Hasher()
      .Add(Arranger::Fingerprint(), columns, rows, cell, spacing, padding, align, byColumns, fromRight, fromBottom,
           alignLastLine)
      .Value();
}

void Grid::Arrange(const Rectangle& own) const {
  const Children children = Arranged();
  if (children.empty()) return;
  const int count = static_cast<int>(children.size());
  const Box box = own.LocalBox();
  const glm::vec2 room = box.max - box.min - Padding(), size = CellSize(children);
  const glm::ivec2 counts = Counts(count, size, room);
  const int main = byColumns ? 1 : 0, other = 1 - main;
  const int perLine = counts[main];
  glm::ivec2 used;
  used[main] = std::clamp(perLine, 1, count);
  used[other] = std::clamp(counts[other], 1, LinesFor(count, perLine));

  // Positions are relative to the upper left corner, with y down.
  const glm::vec2 share(align.min.x, 1 - align.min.y);
  const auto startOf = [&](glm::vec2 block) { return glm::vec2(padding.x, padding.w) + (room - block) * share; };
  const glm::vec2 whole = BlockSize(used, size), start = startOf(whole);
  glm::vec2 lastLine = whole;
  lastLine[main] = BlockSize(glm::ivec2(count % perLine), size)[main];
  const glm::vec2 lastStart = alignLastLine ? startOf(lastLine) : start;

  for (int i = 0; i < count; ++i) {
    glm::ivec2 at;
    at[main] = i % perLine, at[other] = i / perLine;
    if (fromRight) at.x = used.x - 1 - at.x;
    if (fromBottom) at.y = used.y - 1 - at.y;
    const glm::vec2 place = (i < count / perLine * perLine ? start : lastStart) + glm::vec2(at) * (size + spacing);
    children[static_cast<std::size_t>(i)]->Take(Box::At({box.min.x + place.x, box.max.y - place.y - size.y}, size));
  }
}

}  // namespace engine
