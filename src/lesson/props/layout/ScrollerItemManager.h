#pragma once

#include "engine/base/Box.h"

#include <functional>
#include <map>
#include <vector>

namespace ZM::LK::Core {

/// Creates the items of a long strip when they come into the window, and releases them when they leave it.
template <class T>
struct ScrollerItemManager {
  std::vector<engine::Box> BoundList;    // of each item, on the strip
  std::function<float()> GetWorldDelta;  // the current offset of the strip
  std::function<engine::Box()> GetWindowBounds;
  std::function<T(int)> ItemAllocCallback;
  std::function<void(T)> ItemDeallocCallback;
  std::map<int, T> itemDic;  // the items that exist now

  void DoUpdate() {
    for (int i = 0; i < static_cast<int>(BoundList.size()); ++i) {
      const glm::vec2 moved(GetWorldDelta(), 0);
      const engine::Box& bounds = BoundList[static_cast<std::size_t>(i)];
      const bool seen = engine::Box{bounds.min + moved, bounds.max + moved}.Overlaps(GetWindowBounds());
      if (seen && !itemDic.contains(i)) {
        itemDic.emplace(i, ItemAllocCallback(i));
      } else if (!seen) {
        if (auto left = itemDic.extract(i)) ItemDeallocCallback(std::move(left.mapped()));
      }
    }
  }
  /// Returns null if the item doesn't exist now.
  T* TryGetValue(int index) {
    const auto found = itemDic.find(index);
    return found == itemDic.end() ? nullptr : &found->second;
  }
};

}  // namespace ZM::LK::Core
