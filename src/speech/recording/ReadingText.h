#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Inkleaf {

/// A text as it is shown, and as it is read: its Chinese characters alone.
struct ReadingText {
  std::string shown;
  std::string readText;
  /// For each character that is read, its own place in the shown text and those of the signs behind it. Signs at the
  /// beginning go with the first.
  std::vector<std::vector<int>> readTextHit2ShowTextDic;

  /// The shown text with a colour tag, "#4FAFAE", around all that belongs to the characters that were hit.
  std::string Colored(const std::vector<bool>& hitArr, std::string_view color) const;
};

ReadingText GetReadTextDict(std::string_view content);

/// How much of a text was read, from 0 to 1.
float ShareOfHits(const std::vector<bool>& hitArr);

}  // namespace Inkleaf
