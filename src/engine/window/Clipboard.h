#pragma once

#include <string>

namespace engine {

/// What was copied, here or in another program.
struct Clipboard {
  static std::string Text();
  static void SetText(const std::string& text);
};

}  // namespace engine
