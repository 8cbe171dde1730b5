#include "activities/general/hints/KnowsWay.h"

#include "engine/stage/Collider.h"

namespace ZM::LK::Lesson {

std::optional<Core::NextMove> KnowsWay::FindNextMove() const {
  const auto way = OpenWay();
  if (!way) return {};
  return Core::NextMove::Drag(*way->thing, {way->area->WorldBounds().Center(), 0}, MovesDone());
}

}  // namespace ZM::LK::Lesson
