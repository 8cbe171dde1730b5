#pragma once

#include <string_view>

namespace engine {

/// The keyboard in this frame. Keys have the names of WindowEvent::key: "Escape", "Return", "A".
struct Keys {
  static bool WentDown(std::string_view key);
  static bool IsHeld(std::string_view key);
  static bool WentUp(std::string_view key);
};

}  // namespace engine
