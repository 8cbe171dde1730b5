#pragma once

#include <span>
#include <string>
#include <string_view>

namespace engine {

/// Objects belong to one of 32 layers, by which cameras and rays choose. Their names are given out in
/// the order of their first use; "Default" is 0.
struct Layers {
  static int Number(std::string_view name);
  static unsigned Mask(std::string_view name) { return 1u << Number(name); }
  /// The mask for several layer names. An empty list means all layers.
  static unsigned Mask(std::span<const std::string> names);
  static constexpr unsigned All = ~0u;
};

}  // namespace engine
