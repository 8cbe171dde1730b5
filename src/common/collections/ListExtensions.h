#pragma once

#include "engine/base/Random.h"

#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

namespace ZM::ListExtensions {

/// Any order, the old one included.
template <class T>
void Shuffle(std::vector<T>& list) {
  for (int i = 0; i + 1 < static_cast<int>(list.size()); ++i) {
    std::swap(list[static_cast<std::size_t>(i)],
              list[static_cast<std::size_t>(engine::Random::Int(i, static_cast<int>(list.size())))]);
  }
}

template <class T>
T& RandomEntry(std::vector<T>& list) {
  return list.at(static_cast<std::size_t>(engine::Random::Int(0, static_cast<int>(list.size()))));
}
template <class T>
const T& RandomEntry(const std::vector<T>& list) {
  return RandomEntry(const_cast<std::vector<T>&>(list));
}

/// A random selection of distinct entries, in any order. A list that is too short is returned whole, in its own
/// order.
template <class T>
std::vector<T> RandomEntries(std::vector<T> list, std::size_t amount) {
  if (list.size() < amount) return list;
  Shuffle(list);
  list.resize(amount);
  return list;
}

inline int RandomInt(int max) { return engine::Random::Int(0, max); }

inline int NextCircularIndex(std::size_t count, int index) { return (index + 1) % static_cast<int>(count); }
inline int PreviousCircularIndex(std::size_t count, int index) {
  return (index + static_cast<int>(count) - 1) % static_cast<int>(count);
}
template <class T>
T& NextCircularItem(std::vector<T>& list, int index) {
  return list.at(static_cast<std::size_t>(NextCircularIndex(list.size(), index)));
}
template <class T>
T& PreviousCircularItem(std::vector<T>& list, int index) {
  return list.at(static_cast<std::size_t>(PreviousCircularIndex(list.size(), index)));
}

/// `count` elements from `start` on, or as many as there are.
template <class T>
std::vector<T> GetRangeOrRemaining(const std::vector<T>& list, std::size_t start, std::size_t count) {
  if (start > list.size()) throw std::out_of_range("GetRangeOrRemaining: the start lies behind the list's end");
  const auto first = list.begin() + static_cast<std::ptrdiff_t>(start);
  return {first, first + static_cast<std::ptrdiff_t>(std::min(count, list.size() - start))};
}

template <class T>
std::vector<T>& Swap(std::vector<T>& list, std::size_t index0, std::size_t index1) {
  if (index0 != index1) std::swap(list.at(index0), list.at(index1));
  return list;
}

}  // namespace ZM::ListExtensions

namespace Inkleaf::ListExtensions {

/// The item after the first match; an empty value if there is no match or it is the last item.
template <class T>
T NextOf(const std::vector<T>& list, const T& item) {
  const auto found = std::find(list.begin(), list.end(), item);
  return found == list.end() || found + 1 == list.end() ? T() : *(found + 1);
}

}  // namespace Inkleaf::ListExtensions
