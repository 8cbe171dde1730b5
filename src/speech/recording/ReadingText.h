#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Inkleaf {

/// A text as it is displayed, and its Chinese characters alone, which the child reads.
struct ReadingText {
  std::string shown;
  std::string readText;
  /// For each character of readText, its index in the displayed text and the indices of the punctuation after it.
  /// Punctuation at the beginning belongs to the first character.
  std::vector<std::vector<int>> readTextHit2ShowTextDic;

  /// Returns the displayed text with colour tags, such as "#4FAFAE", around the characters that were read and their
  /// punctuation.
  std::string Colored(const std::vector<bool>& hitArr, std::string_view color) const;
};

ReadingText GetReadTextDict(std::string_view content);

/// Returns which part of a text was read, from 0 to 1.
float ShareOfHits(const std::vector<bool>& hitArr);

}  // namespace Inkleaf
