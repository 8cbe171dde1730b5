#include "engine/drawing/Backdrop.h"

#include <algorithm>

namespace engine {

void Backdrop::Follow(const Footprints& before, const Footprints& now) {
  constexpr std::size_t kFrames = 150;
  constexpr auto look = &Footprints::Item::look;
  const auto changed = std::ranges::mismatch(before.items, now.items, {}, look, look).in2;
  if (changed == now.items.end()) return;  // only something in front has gone
  changes.push_back(before.frame == now.frame ? changed->start : 0);
  if (changes.size() < kFrames) return;
  // What changes in fewer than a quarter of the frames belongs to it, such as a cloud that drifts slowly.
  const auto quarter = changes.begin() + kFrames / 4;
  std::ranges::nth_element(changes, quarter);
  front = *quarter;
  changes.clear();
}

}  // namespace engine
