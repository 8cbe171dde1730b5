#pragma once

#include <string>
#include <string_view>

namespace engine {

/// The named layers in which things are drawn, the first ones behind. Their order is defined in assets/layers.json.
/// "Default" is 0; layers that aren't listed are drawn in front of all others.
struct SortingLayers {
  static int Number(std::string_view name);
};

}  // namespace engine
