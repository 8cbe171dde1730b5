#pragma once

#include <optional>
#include <string>

namespace engine {

/// Secrets that are kept from one run to the next, such as the token of a sign-in. They are stored in the desktop's
/// credential store. If there is none or it is locked, they are in a file that only its owner can read.
struct Credentials {
  /// An empty text if there is no such secret; no value if that is unknown, because the store is locked, missing or has
  /// failed.
  static std::optional<std::string> Get(const std::string& name);
  /// False if neither the store nor the file could save it.
  [[nodiscard]] static bool Set(const std::string& name, const std::string& secret);
  static void Delete(const std::string& name);
};

}  // namespace engine
