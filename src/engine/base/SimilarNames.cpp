/*
 * Finds the known name closest to a mistyped one by edit distance, computed in a single row of the
 * usual table.
 */
#include "engine/base/SimilarNames.h"

#include <algorithm>
#include <cctype>
#include <numeric>
#include <utility>
#include <vector>

namespace engine {

int NameDistance(std::string_view a, std::string_view b) {
  const auto same = [](char x, char y) {
    return std::tolower(static_cast<unsigned char>(x)) == std::tolower(static_cast<unsigned char>(y));
  };
  std::vector<int> row(b.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (std::size_t i = 0; i < a.size(); ++i) {
    // Before each pass, row[j] is the distance from the first i letters of a to the first j of b.
    // The pass overwrites the row, so diagonal keeps the old value to the left.
    int diagonal = std::exchange(row[0], static_cast<int>(i) + 1);
    for (std::size_t j = 0; j < b.size(); ++j) {
      const int changed = diagonal + !same(a[i], b[j]);
      diagonal = row[j + 1];
      row[j + 1] = std::min({changed, diagonal + 1, row[j] + 1});
    }
  }
  return row.back();
}

std::string DidYouMean(std::string_view written, std::span<const std::string_view> known) {
  const auto distance = [written](std::string_view name) { return NameDistance(written, name); };
  const auto nearest = std::ranges::min_element(known, {}, distance);
  // At most half as many edits as written letters are accepted: Opne is 2 away from Open and 4 / 2
  // = 2, so Open is suggested.
  if (nearest == known.end() || distance(*nearest) > static_cast<int>(written.size()) / 2) return {};
  return "; did you mean \"" + std::string(*nearest) + "\"?";
}

}  // namespace engine
