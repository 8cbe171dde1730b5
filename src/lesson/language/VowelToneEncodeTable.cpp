/*
 * Translates tone marks into codes of a bare vowel, a dash and a tone number, and back. Unmarked()
 * and Marked() are the two directions for a single vowel, and both rest on the order of the same
 * two tables. The functions for whole texts walk through code points rather than bytes, since a
 * marked vowel takes several bytes in UTF-8. The comparisons of syllables at the end look at
 * letters only and don't use the tables.
 */
#include "lesson/language/VowelToneEncodeTable.h"

#include "common/log/LKLogger.h"
#include "engine/base/Utf8.h"

#include <fmt/format.h>

#include <optional>

namespace ZM::LK::Core {
namespace {

namespace utf8 = engine::utf8;

constexpr std::string_view kBare = "aoeiuv";
// Row n belongs to letter n of kBare, so the two must keep the same order. ǚ is at 22: row 5 is v,
// and 22 % 4 + 1 is tone 3.
constexpr std::u32string_view kMarked = U"āáǎàōóǒòēéěèīíǐìūúǔùǖǘǚǜ";  // four tones for each

struct Vowel {
  char bare;
  int tone;
  std::string Code() const { return fmt::format("{}-{}", bare, tone); }
};

std::optional<Vowel> Unmarked(char32_t character) {
  const std::size_t at = kMarked.find(character);
  if (at == kMarked.npos) return std::nullopt;
  return Vowel{kBare[at / 4], static_cast<int>(at % 4) + 1};
}

std::optional<char32_t> Marked(char32_t bare, char32_t digit) {
  // The range is checked before the cast, which could otherwise cut a larger code point down to a
  // letter: U+0161 would become 'a'.
  const std::size_t row = bare < 128 ? kBare.find(static_cast<char>(bare)) : kBare.npos;
  if (row == kBare.npos || digit < '1' || digit > '4') return std::nullopt;
  return kMarked[row * 4 + (digit - '1')];
}

bool IsSmallLetter(char32_t character) { return character >= 'a' && character <= 'z'; }

std::u32string Wide(std::string_view text) {
  std::u32string wide;
  for (const char32_t character : utf8::Characters(text)) wide += character;
  return wide;
}

// The first marked vowel sets the kind, and each later copy of that same character changes with
// it; other marked vowels stay. Without tones, "hǎo mǎ" becomes "hao ma", but "nǐ hǎo" becomes "ni
// hǎo".
std::string ReplaceFirstKind(std::string_view pinyin, bool withTone) {
  std::string text;
  char32_t kind = 0;
  for (const char32_t character : utf8::Characters(pinyin)) {
    const std::optional<Vowel> vowel = Unmarked(character);
    if (vowel && !kind) kind = character;
    if (vowel && character == kind) {
      text += withTone ? vowel->Code() : std::string(1, vowel->bare);
    } else {
      utf8::Append(text, character);
    }
  }
  return text;
}

}  // namespace

bool VowelToneEncodeTable::GetVowelWithTone(std::string_view code, std::string& pinyin) {
  const auto marked = code.size() == 3 && code[1] == '-' ? Marked(code[0], code[2]) : std::nullopt;
  pinyin.clear();
  if (marked) utf8::Append(pinyin, *marked);
  return marked.has_value();
}

bool VowelToneEncodeTable::GetEncodeVowel(std::string_view pinyin, std::string& code) {
  const std::u32string wide = Wide(pinyin);
  const auto vowel = wide.size() == 1 ? Unmarked(wide.front()) : std::nullopt;
  code = vowel ? vowel->Code() : std::string(pinyin);
  return vowel.has_value();
}

std::string VowelToneEncodeTable::EncodeVowel(std::string_view pinyin) {
  std::string text;
  for (const char32_t character : utf8::Characters(pinyin)) {
    if (const auto vowel = Unmarked(character)) {
      text += vowel->Code();
    } else {
      // An unmarked ü is stored as v, so lüè becomes lve-4.
      utf8::Append(text, character == U'ü' ? U'v' : character);
    }
  }
  return text;
}

// Copies letters until a dash, then marks the letter just copied: in ha-3o the a becomes ǎ before
// the o is added. The dash and the character after it never reach the result.
std::string VowelToneEncodeTable::DecodeVowel(std::string_view vowel) {
  const std::u32string stored = Wide(vowel);
  std::u32string shown;
  for (std::size_t i = 0; i < stored.size(); ++i) {
    if (stored[i] != '-') {
      shown += stored[i] == 'v' ? U'ü' : stored[i];
      continue;
    }
    // Taken from the stored text, because `shown` already has ü where the table needs v.
    const char32_t letter = i > 0 ? stored[i - 1] : 0;
    const char32_t digit = ++i < stored.size() ? stored[i] : 0;
    if (!IsSmallLetter(letter) || digit < '1' || digit > '4')
      Inkleaf::LKLogger::LogError(fmt::format("the vowel is  illegal! --- (\"{}\") ", vowel));
    // `shown` can still be empty here: in "-a-1" the first dash uses up the a as its digit.
    if (const auto marked = Marked(letter, digit); marked && !shown.empty()) shown.back() = *marked;
  }
  std::string text;
  for (const char32_t character : shown) utf8::Append(text, character);
  return text;
}

// The first character that is neither a small letter nor ü decides. For lüè, toneIndex is 2 and
// the result 4; for "hao" they are -1 and 0. If that character isn't a marked vowel, the result is
// 0 but toneIndex still points at it.
int VowelToneEncodeTable::GetTone(std::string_view pinyin, int& toneIndex) {
  toneIndex = 0;
  for (const char32_t character : utf8::Characters(pinyin)) {
    // The ü of lüè bears no mark: that is on the e.
    if (!IsSmallLetter(character) && character != U'ü') return Unmarked(character).value_or(Vowel{}).tone;
    ++toneIndex;
  }
  toneIndex = -1;
  return 0;
}

std::string VowelToneEncodeTable::String2Unicode(std::string_view source) {
  std::string text;
  const auto write = [&](unsigned unit) { text += fmt::format("\\u{:04x}", unit); };
  for (const char32_t character : utf8::Characters(source)) {
    if (character < 0x10000) {
      write(character);
    } else {
      // Characters beyond 16 bits take a surrogate pair: U+1F600 becomes d83d and de00.
      write(0xD800 + ((character - 0x10000) >> 10));
      write(0xDC00 + (character & 0x3FF));
    }
  }
  return text;
}

std::string PinyinUtils::PinyinRemoveTone(std::string_view pinyin) { return ReplaceFirstKind(pinyin, false); }
std::string PinyinUtils::PinyinReformTone(std::string_view pinyin) { return ReplaceFirstKind(pinyin, true); }

// Compares first letters only, so equal syllables count as similar too, and so do "za" and
// "zhong".
bool PinyinUtils::IsCacuminalSimilar(std::string_view a, std::string_view b) {
  return !a.empty() && b.starts_with(a.front()) && std::string_view("zcs").find(a.front()) != a.npos;
}

// Needs syllables without tone marks: "mín" doesn't end with "in". Only the endings or the first
// letters are compared, so "ban" and "wang" are similar as well.
bool PinyinUtils::IsNasalSimilar(std::string_view a, std::string_view b) {
  const auto oneWay = [](std::string_view front, std::string_view back) {
    for (const std::string ending : {"en", "an", "in"}) {
      if (front.ends_with(ending) && back.ends_with(ending + 'g')) return true;
    }
    return front.starts_with('l') && back.starts_with('n');
  };
  return oneWay(a, b) || oneWay(b, a);
}

}  // namespace ZM::LK::Core
