#pragma once

#include "engine/base/Ref.h"

#include <glm/vec2.hpp>

namespace engine {

class Body2D;

enum class ContactPhase { Began, Stayed, Ended };

/// A contact of two bodies, from the point of view of one of them.
struct Contact {
  ContactPhase phase = ContactPhase::Began;
  Ref<Body2D> other;
  glm::vec2 point{0};   // of the world; unknown once it has ended, and where a body lets others through
  glm::vec2 normal{0};  // away from the other
};

}  // namespace engine
