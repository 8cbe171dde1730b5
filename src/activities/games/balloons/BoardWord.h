#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Inkleaf {

/// The word on the board of the balloon game. Its parts take the colours of the balloons that carried them.
class BoardWord {
 public:
  explicit BoardWord(std::string_view text = {});

  /// The first place that has no colour yet, else the first one. False where the word has no such part.
  bool Color(std::string_view keyword, std::string_view color);
  /// With tags for the colours.
  std::string Markup() const;

 private:
  /// After j, q, x and y an ü is written u.
  std::u32string AsWritten(std::u32string keyword) const;

  std::u32string letters;
  std::vector<std::string> colors;  // one for each letter; empty: no colour
};

}  // namespace Inkleaf
