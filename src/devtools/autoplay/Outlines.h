#pragma once

#include <string>
#include <vector>

namespace Inkleaf {

/// Checks whether everything that the activities on the screen draw reacts to a finger. Returns a line for each fault:
/// a thing that draws nothing, a thing that can't be touched everywhere, or a place that doesn't accept drops
/// everywhere.
std::vector<std::string> DrawnInVain();

}  // namespace Inkleaf
