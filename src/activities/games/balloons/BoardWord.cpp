#include "activities/games/balloons/BoardWord.h"

#include "engine/base/Utf8.h"

#include <algorithm>
#include <span>

namespace Inkleaf {
namespace {

constexpr auto kNowhere = std::u32string::npos;

std::u32string Letters(std::string_view text) {
  std::u32string letters;
  for (char32_t letter : engine::utf8::Characters(text)) letters += letter;
  return letters;
}

}  // namespace

BoardWord::BoardWord(std::string_view text) : letters(Letters(text)), colors(letters.size()) {}

std::u32string BoardWord::AsWritten(std::u32string keyword) const {
  const std::size_t dotted = keyword.find_first_of(U"üǖǘǚǜ");
  if (dotted == kNowhere || letters.find_first_of(U"jqxy") == kNowhere) return keyword;
  for (char32_t plain : std::u32string_view(U"uūúǔù")) {
    if (letters.find(plain) == kNowhere) continue;
    std::ranges::replace(keyword, char32_t{keyword[dotted]}, plain);
    break;
  }
  return keyword;
}

bool BoardWord::Color(std::string_view keyword, std::string_view color) {
  const std::u32string part = AsWritten(Letters(keyword));
  const auto colorsAt = [&](std::size_t at) { return std::span(colors).subspan(at, part.size()); };
  const std::size_t first = letters.find(part);
  if (first == kNowhere) return false;

  std::size_t at = first;
  while (at != kNowhere && !std::ranges::all_of(colorsAt(at), &std::string::empty)) at = letters.find(part, at + 1);
  std::ranges::fill(colorsAt(at == kNowhere ? first : at), color);
  return true;
}

std::string BoardWord::Markup() const {
  std::string markup;
  for (std::size_t i = 0; i < letters.size();) {
    const std::string& color = colors[i];
    if (!color.empty()) markup += "<color=" + color + ">";
    while (i < letters.size() && colors[i] == color) engine::utf8::Append(markup, letters[i++]);
    if (!color.empty()) markup += "</color>";
  }
  return markup;
}

}  // namespace Inkleaf
