#include "engine/scene/Layers.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <string>
#include <vector>

namespace engine {

int Layers::Number(std::string_view name) {
  static std::vector<std::string> names{"Default"};
  const auto found = std::find(names.begin(), names.end(), name);
  if (found != names.end()) return static_cast<int>(found - names.begin());
  if (names.size() == 32) {
    log::Error("there are 32 layers already; \"{}\" becomes \"Default\"", name);
    return 0;
  }
  names.emplace_back(name);
  return static_cast<int>(names.size()) - 1;
}

unsigned Layers::Mask(std::span<const std::string> names) {
  if (names.empty()) return All;
  unsigned mask = 0;
  for (const std::string& name : names) mask |= Mask(name);
  return mask;
}

}  // namespace engine
