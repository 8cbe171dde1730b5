#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Bytes as text that JSON and addresses can hold, and back.
std::string ToBase64(std::string_view bytes);
/// Empty where the text isn't Base64.
std::string FromBase64(std::string_view text);

}  // namespace engine
