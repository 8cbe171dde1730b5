#pragma once

#include "common/math/MathTools.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <vector>

namespace ZMCommon {

/// Draws every item once before any is repeated.
template <class T>
class RandomList {
 public:
  bool debug = false;  // logs each draw

  explicit RandomList(std::vector<T> from) : source(std::move(from)), list(source) {}

  void Reset() {
    list = source;
    if (debug) engine::log::Message("randomlist reset");
  }
  T GetAny() {
    const int index = Inkleaf::Mathf2::BetterRandomInt(0, static_cast<int>(list.size()) - 1);
    T item = list.at(static_cast<std::size_t>(index));
    list.erase(list.begin() + index);
    if (debug) engine::log::Message("randomlist ret {}", item);
    if (list.empty()) Reset();
    return item;
  }
  const std::vector<T>& GetSource() const { return source; }
  const std::vector<T>& GetRemaining() const { return list; }
  void RemoveFromRemaining(const T& item) {
    const auto found = std::find(list.begin(), list.end(), item);
    if (found != list.end()) list.erase(found);
  }
  void AddToRemaining(T item) { list.push_back(std::move(item)); }

 private:
  std::vector<T> source;
  std::vector<T> list;
};

}  // namespace ZMCommon
