#pragma once

#include "engine/run/Application.h"
#include "engine/scene/World.h"

namespace ZM::Account {

/// The simulated phone of a family: post box, WeChat, carrier and maker. Scripts can change how the last two behave.
struct OutsideWorld {
  enum class Behaviour { Works, Refuses, Silent };  // Silent: never answers
  Behaviour carrier = Behaviour::Works, maker = Behaviour::Works;
  /// The local backend asks for this key, which ./run hands over: every user of this machine could call it.
  std::string key;

  static OutsideWorld& Instance() { return engine::World::Get().Part<OutsideWorld>(); }
  /// The stand-ins only send requests to the local backend.
  static bool IsThere() { return engine::Application::Backend().starts_with("http://127.0.0.1"); }
  /// Returns the address of a page or call that needs the key, such as "/post/12".
  static std::string Address(const std::string& path) {
    return engine::Application::Backend() + path + "?key=" + Instance().key;
  }
};

}  // namespace ZM::Account
