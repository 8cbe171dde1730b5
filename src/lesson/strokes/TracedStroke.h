#pragma once

#include "engine/scene/Component.h"

#include <glm/vec3.hpp>

#include <vector>

namespace ZM::LK::SVGCharacter {

/// A stroke of whatever kind, as the hand of a script sees it.
class TracedStroke : public engine::Component {
 public:
  /// It waits for a finger, or follows one.
  virtual bool IsWriting() const = 0;
  // In the world.
  virtual std::vector<glm::vec3> Corners() const = 0;
  virtual glm::vec3 InkEnd() const = 0;
};

}  // namespace ZM::LK::SVGCharacter
