#pragma once

#include <algorithm>
#include <compare>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Inkleaf::CommonUtils {

/// Combined keys for maps.
template <class A, class B>
struct DoubleKey {
  A value1{};
  B value2{};
  friend auto operator<=>(const DoubleKey&, const DoubleKey&) = default;
};
template <class A, class B, class C>
struct TripleKey {
  A value1{};
  B value2{};
  C value3{};
  friend auto operator<=>(const TripleKey&, const TripleKey&) = default;
};

template <class T>
void AddNoRepeat(std::vector<T>& list, const T& value) {
  if (std::find(list.begin(), list.end(), value) == list.end()) list.push_back(value);
}
template <class Map, class K, class V>
void AddToList(Map& lists, const K& key, const V& value, bool allowRepeat = false) {
  auto& list = lists[key];
  if (allowRepeat || std::find(list.begin(), list.end(), value) == list.end()) list.push_back(value);
}
/// A sum for each key, starting from 0.
template <class Map, class K>
void AddToDic(Map& sums, const K& key, int value) {
  sums[key] += value;
}

/// The words that a child has to say, and the shortest time in seconds that reading them takes. Any alternative of a
/// group counts as that group. Written as "苹果|apple，香蕉/banana,time3.5".
struct KeyWords {
  std::vector<std::vector<std::string>> groups;
  float minReadTime = 0;
};
KeyWords ParseKeyWordData(std::string_view keyword);
/// The same with other separators between the alternatives. `badTime` is logged if the time isn't a number.
KeyWords ParseKeyWordData(std::string_view keyword, std::initializer_list<std::string_view> between,
                          const std::string& badTime);

}  // namespace Inkleaf::CommonUtils
