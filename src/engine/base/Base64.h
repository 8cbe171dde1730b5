#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Converts bytes to text that JSON and web addresses can contain, and back.
std::string ToBase64(std::string_view bytes);
/// Returns an empty string if the text isn't Base64.
std::string FromBase64(std::string_view text);

}  // namespace engine
