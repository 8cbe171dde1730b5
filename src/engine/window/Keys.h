#pragma once

#include <string_view>

namespace engine {

/// The keyboard during this frame, by the names that WindowEvent tells: "Escape", "Return", "A".
struct Keys {
  static bool WentDown(std::string_view key);
  static bool IsHeld(std::string_view key);
  static bool WentUp(std::string_view key);
};

}  // namespace engine
