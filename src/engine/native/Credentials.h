#pragma once

#include <string>

namespace engine {

/// Secrets that last from one run to the next, such as the token of a sign-in. They lie in the desktop's credential
/// store; where there is none, or it is locked, in a file that only its owner can read.
struct Credentials {
  /// Empty where there is none.
  static std::string Get(const std::string& name);
  static void Set(const std::string& name, const std::string& secret);
  static void Delete(const std::string& name);
};

}  // namespace engine
