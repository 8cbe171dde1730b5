#pragma once

#include "engine/run/Application.h"
#include "engine/scene/World.h"

namespace ZM::Account {

/// How the carrier and the phone makers behave on the desk, where stand-ins play them. Scripts change it.
struct OutsideWorld {
  enum class Behaviour { Works, Refuses, Silent };  // Silent: no answer ever comes
  Behaviour carrier = Behaviour::Works, maker = Behaviour::Works;

  static OutsideWorld& Instance() { return engine::World::Get().Part<OutsideWorld>(); }
  /// The stand-ins ask the backend on this computer, and nobody else.
  static bool IsThere() { return engine::Application::Backend().starts_with("http://127.0.0.1"); }
};

}  // namespace ZM::Account
