#pragma once

#include <span>
#include <string>
#include <string_view>

namespace engine {

/// The number of letters to change, insert or remove to turn one name into the other. Case doesn't matter.
int NameDistance(std::string_view a, std::string_view b);

/// Returns the end of a message about an unknown name: `; did you mean "Open"?`. Empty if no known name is similar.
std::string DidYouMean(std::string_view written, std::span<const std::string_view> known);

}  // namespace engine
