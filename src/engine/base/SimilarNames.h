#pragma once

#include <span>
#include <string>
#include <string_view>

namespace engine {

/// How many letters must change to make one name of another, upper and lower case alike.
int NameDistance(std::string_view a, std::string_view b);

/// The end of a message about a name that is unknown: `; did you mean "Open"?`. Empty where none is near.
std::string DidYouMean(std::string_view written, std::span<const std::string_view> known);

}  // namespace engine
