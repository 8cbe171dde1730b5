#pragma once

#include "engine/scene/Component.h"
#include "lesson/stage/hints/NextMove.h"

#include <glm/vec3.hpp>

#include <vector>

namespace ZM::LK::SVGCharacter {

/// A stroke of whatever kind, as a hand sees it that traces it.
class TracedStroke : public engine::Component, public Core::KnowsNextMove {
 public:
  /// It waits for a finger, or follows one.
  virtual bool IsWriting() const = 0;
  // In the world.
  virtual std::vector<glm::vec3> Corners() const = 0;
  virtual glm::vec3 InkEnd() const = 0;

  /// From the end of the ink through the corners that are left.
  std::optional<Core::NextMove> FindNextMove() const override;
};

}  // namespace ZM::LK::SVGCharacter
