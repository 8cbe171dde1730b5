#pragma once

#include <glm/vec2.hpp>

namespace ZM::LK::Core {

/// The interface of an object that a television's remote control can point at.
struct ITVControllTarget {
  virtual ~ITVControllTarget() = default;
  virtual glm::vec2 GetPosition() const = 0;  // in the world
  virtual void OnTouch() = 0;                 // as if it was tapped
};

}  // namespace ZM::LK::Core
