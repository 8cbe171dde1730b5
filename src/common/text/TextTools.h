#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Inkleaf {

/// Cuts at each of the separators and keeps empty pieces.
std::vector<std::string> Split(std::string_view text, std::initializer_list<std::string_view> separators);
std::string_view Trimmed(std::string_view text);
inline bool IsBlank(std::string_view text) { return Trimmed(text).empty(); }

/// Reads the whole text as a number, ignoring blanks around it. Returns null if it isn't a number. The computer's
/// language makes no difference.
std::optional<double> ReadNumber(std::string_view text);
std::optional<int> ReadInteger(std::string_view text);

}  // namespace Inkleaf
