#include "engine/drawing/Damage.h"

#include "engine/base/Hasher.h"

#include <algorithm>

namespace engine {
namespace {

constexpr int kCostOfABox = 64 * 64;  // in pixels that could be drawn instead
constexpr std::size_t kMostBoxes = 12;

/// Adds a box. Merges it with boxes that it overlaps, and with others if that is cheaper than drawing each.
void Join(std::vector<PixelBox>& boxes, PixelBox box) {
  if (box.Empty()) return;
  const auto waste = [&box](PixelBox other) {
    const int apart = box.Area() + other.Area();
    other.Add(box);
    return other.Area() - apart;
  };
  while (!boxes.empty()) {
    const auto nearest = std::ranges::min_element(boxes, {}, waste);
    const auto overlaps = [&box](const PixelBox& other) { return !box.Cut(other).Empty(); };
    const bool joins = waste(*nearest) <= kCostOfABox || boxes.size() >= kMostBoxes;
    const auto other = joins ? nearest : std::ranges::find_if(boxes, overlaps);
    if (other == boxes.end()) break;
    box.Add(*other);
    boxes.erase(other);
  }
  boxes.push_back(box);
}

}  // namespace

std::size_t Footprints::AddStep(std::uint64_t kind) {
  frame = Hasher().Add(frame, kind).Value();
  ++steps;
  return items.size();
}

std::vector<PixelBox> Damage(const Footprints& before, const Footprints& now, glm::ivec2 screen) {
  const PixelBox all{{0, 0}, screen};
  if (before.frame != now.frame) return {all};

  // Items that are in both lists in the same order draw the same pixels. All others have changed their old and their
  // new area.
  std::vector<std::pair<std::uint64_t, std::size_t>> places;
  for (std::size_t i = 0; i < before.items.size(); ++i) places.emplace_back(before.items[i].look, i);
  std::ranges::sort(places);
  std::vector<PixelBox> boxes;
  std::size_t next = 0;
  for (const Footprints::Item& item : now.items) {
    const auto same = std::ranges::lower_bound(places, std::pair(item.look, next));
    if (same == places.end() || same->first != item.look) {
      Join(boxes, item.reach);
      continue;
    }
    for (; next < same->second; ++next) Join(boxes, before.items[next].reach);
    ++next;
  }
  for (; next < before.items.size(); ++next) Join(boxes, before.items[next].reach);

  int area = 0;
  for (const PixelBox& box : boxes) area += box.Area();
  return area > all.Area() / 4 * 3 ? std::vector{all} : boxes;
}

}  // namespace engine
