#pragma once

#include <map>
#include <string>

namespace Inkleaf {

/// How often each keyword of a step was heard. Those that weren't are in it too, with 0.
using KeywordHits = std::map<std::string, int>;

}  // namespace Inkleaf
