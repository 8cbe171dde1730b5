#pragma once

#include <map>
#include <string>

namespace Inkleaf {

/// How often each keyword of a step was heard. Keywords that weren't heard have the value 0.
using KeywordHits = std::map<std::string, int>;

}  // namespace Inkleaf
