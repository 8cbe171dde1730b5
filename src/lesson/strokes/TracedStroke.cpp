#include "lesson/strokes/TracedStroke.h"

#include <algorithm>

namespace ZM::LK::SVGCharacter {

std::optional<Core::NextMove> TracedStroke::FindNextMove() const {
  if (!IsWriting()) return {};
  const std::vector<glm::vec3> corners = Corners();
  const glm::vec3 ink = InkEnd();
  const auto reached = std::ranges::min_element(corners, {}, [ink](glm::vec3 one) { return glm::distance(one, ink); });
  if (reached == corners.end()) return {};
  // In quarters of the stroke, because even a tap on a curve reaches its next corner.
  const auto done = 4 * (reached - corners.begin()) / std::max<std::ptrdiff_t>(std::ssize(corners) - 1, 1);
  Core::NextMove move{Core::TeachState::PaintingMove, {ink}, static_cast<int>(done)};
  move.way.insert(move.way.end(), std::min(reached + 1, corners.end() - 1), corners.end());
  return move;
}

}  // namespace ZM::LK::SVGCharacter
