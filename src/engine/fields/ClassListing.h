#pragma once

#include <string>
#include <string_view>

namespace engine {

/// For authors: a line for the registered class of this name and for each that derives from it, with the fields and
/// operations that templates may name. What all of them have comes first, once. Throws where there is none.
std::string ClassListing(std::string_view name);

}  // namespace engine
