#pragma once

#include <string>
#include <string_view>

namespace engine {

/// For authors: returns one line for the registered class of this name and one for each class derived from it, with the
/// fields and operations that templates may name. Members that all of them share are listed once, at the start. Throws
/// if there is no such class.
std::string ClassListing(std::string_view name);

}  // namespace engine
