#pragma once

#include "engine/run/Application.h"
#include "engine/scene/World.h"

namespace ZM::Account {

/// The behaviour of the simulated carrier and phone makers. Scripts can change it.
struct OutsideWorld {
  enum class Behaviour { Works, Refuses, Silent };  // Silent: never answers
  Behaviour carrier = Behaviour::Works, maker = Behaviour::Works;

  static OutsideWorld& Instance() { return engine::World::Get().Part<OutsideWorld>(); }
  /// The stand-ins only send requests to the local backend.
  static bool IsThere() { return engine::Application::Backend().starts_with("http://127.0.0.1"); }
};

}  // namespace ZM::Account
