#include "lesson/strokes/TracedStroke.h"

#include <algorithm>

namespace ZM::LK::SVGCharacter {

std::optional<Core::NextMove> TracedStroke::FindNextMove() const {
  if (!IsWriting()) return {};
  const std::vector<glm::vec3> corners = Corners();
  const glm::vec3 ink = InkEnd();
  const auto reached = std::ranges::min_element(corners, {}, [ink](glm::vec3 one) { return glm::distance(one, ink); });
  if (reached == corners.end()) return {};
  Core::NextMove move{Core::TeachState::PaintingMove, {ink}, static_cast<int>(reached - corners.begin())};
  move.way.insert(move.way.end(), std::min(reached + 1, corners.end() - 1), corners.end());
  return move;
}

}  // namespace ZM::LK::SVGCharacter
