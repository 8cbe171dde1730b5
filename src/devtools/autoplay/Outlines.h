#pragma once

#include <string>
#include <vector>

namespace Inkleaf {

/// Compares what the activities on the screen draw with what answers to a finger: things that draw nothing, things of
/// which a part can't be taken, and places of which a part accepts nothing. Each line names one.
std::vector<std::string> DrawnInVain();

}  // namespace Inkleaf
