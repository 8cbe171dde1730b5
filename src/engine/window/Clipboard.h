#pragma once

#include <string>

namespace engine {

/// The desktop's clipboard.
struct Clipboard {
  static std::string Text();
  static void SetText(const std::string& text);
};

}  // namespace engine
