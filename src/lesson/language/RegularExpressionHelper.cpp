/*
 * Extracts numbers, Chinese text and English words from free text, and splits text at a symbol.
 * Runs() does the work for whole numbers and for both kinds of text, given a test for the
 * characters that belong. Decimal numbers need their own scan, because a point or a minus counts
 * only next to digits.
 */
#include "lesson/language/RegularExpressionHelper.h"

#include "common/text/TextTools.h"
#include "engine/base/Utf8.h"

namespace ZM::LK::Core {
namespace {

// Collects unbroken runs of matching characters: "a1b22" gives "1" and "22" for digits. A new run
// is opened only on entering one, so runs.back() exists whenever a character is appended.
std::vector<std::string> Runs(std::string_view text, bool (*belongs)(char32_t)) {
  std::vector<std::string> runs;
  bool within = false;
  for (const char32_t character : engine::utf8::Characters(text)) {
    if (belongs(character) && !within) runs.emplace_back();
    within = belongs(character);
    if (within) engine::utf8::Append(runs.back(), character);
  }
  return runs;
}

}  // namespace

std::vector<int> RegularExpressionHelper::GetIntArray(std::string_view text) {
  std::vector<int> numbers;
  for (const std::string& digits : Runs(text, IsNumber)) numbers.push_back(std::stoi(digits));
  return numbers;
}

std::vector<float> RegularExpressionHelper::GetFloatArray(std::string_view text) {
  constexpr std::string_view kDigits = "0123456789";
  const auto endOfDigits = [&](std::size_t from) {
    return std::min(text.find_first_not_of(kDigits, from), text.size());
  };
  std::vector<float> numbers;
  for (std::size_t begin = 0, end = 0; (begin = text.find_first_of(kDigits, end)) != text.npos;) {
    end = endOfDigits(begin);
    // A point belongs to the number only if a digit follows: "4." is 4, and "1.2.3" gives 1.2 and
    // 3.
    if (end + 1 < text.size() && text[end] == '.' && IsNumber(text[end + 1])) end = endOfDigits(end + 1);
    // Any minus directly before the digits is a sign, so "3-5" gives 3 and -5.
    if (begin > 0 && text[begin - 1] == '-') --begin;
    numbers.push_back(static_cast<float>(Inkleaf::ReadNumber(text.substr(begin, end - begin)).value_or(0)));
  }
  return numbers;
}

std::vector<std::string> RegularExpressionHelper::GetChineseArray(std::string_view text) {
  return Runs(text, IsChineseCharacter);
}

std::vector<std::string> RegularExpressionHelper::GetEnglishArray(std::string_view text) {
  return Runs(text, [](char32_t c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); });
}

std::vector<std::string> RegularExpressionHelper::SpliteStringBySymbol(std::string_view text, char32_t symbol) {
  std::string tight(text), separator;
  // Blanks go before the split, even those inside a piece: "a b,c" gives "ab" and "c".
  std::erase(tight, ' ');
  engine::utf8::Append(separator, symbol);
  return Inkleaf::Split(tight, {separator});
}

bool RegularExpressionHelper::IsPunctuation(char32_t character) {
  constexpr std::u32string_view kMarks = U",.?!:;'-+=，。！？：；“”「」【】‘’—…、\"[]{}()";
  return kMarks.find(character) != kMarks.npos;
}

}  // namespace ZM::LK::Core
