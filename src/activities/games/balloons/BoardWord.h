#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Inkleaf {

/// The word on the board of the balloon game. Its parts take the colours of the balloons that carried them.
class BoardWord {
 public:
  explicit BoardWord(std::string_view text = {});

  /// Colours the first occurrence of the keyword that has no colour yet, or else the first one. Returns false if the
  /// word doesn't contain the keyword.
  bool Color(std::string_view keyword, std::string_view color);
  /// Returns the word with tags for the colours.
  std::string Markup() const;

 private:
  /// Replaces ü with u if the word is written like that, which is the rule after j, q, x and y.
  std::u32string AsWritten(std::u32string keyword) const;

  std::u32string letters;
  std::vector<std::string> colors;  // one for each letter; empty: no colour
};

}  // namespace Inkleaf
