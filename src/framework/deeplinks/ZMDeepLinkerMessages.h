#pragma once

#include <string>

namespace ZM::Base {

struct ZMDeepLinkerMessages {
  /// Translates a text into the application's language. A "\n" that a translator has written becomes a line break.
  static std::string GetLocalizedMessage(const std::string& text);
};

}  // namespace ZM::Base
