/*
 * Creates the description of a class and answers whether the class is, or derives from, another.
 */
#include "engine/scene/ClassInfo.h"

#include <algorithm>

namespace engine {

ClassInfo::ClassInfo(std::string_view called, std::type_index is) : name(called), type(is) {}
ClassInfo::~ClassInfo() = default;

bool ClassInfo::Is(std::type_index other) const {
  // One search is enough because bases holds indirect ones too. Before registration has filled it,
  // only the class itself matches.
  return type == other || std::find(bases.begin(), bases.end(), other) != bases.end();
}

}  // namespace engine
