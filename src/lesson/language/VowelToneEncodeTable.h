#pragma once

#include <string>
#include <string_view>

namespace ZM::LK::Core {

/// Converts between pinyin as a child reads it (hǎo, lǚ) and as the course stores it (ha-3o, lv-3).
struct VowelToneEncodeTable {
  /// Turns "a-1" into "ā". Returns false and an empty text for an unknown code.
  static bool GetVowelWithTone(std::string_view code, std::string& pinyin);
  /// Turns "ā" into "a-1". Returns false and the text itself if it isn't a vowel with a tone mark.
  static bool GetEncodeVowel(std::string_view pinyin, std::string& code);

  static std::string EncodeVowel(std::string_view pinyin);
  /// Unknown tone codes are logged and left out.
  static std::string DecodeVowel(std::string_view vowel);
  /// Returns 1 to 4 for a syllable with a tone mark, and the index of the character that bears it; otherwise 0.
  static int GetTone(std::string_view pinyin, int& toneIndex);
  /// Returns an escape sequence for each UTF-16 unit.
  static std::string String2Unicode(std::string_view source);
};

struct PinyinUtils {
  // Both change the first kind of marked vowel that they find, wherever it stands.
  static std::string PinyinRemoveTone(std::string_view pinyin);  // lǚ is lv
  static std::string PinyinReformTone(std::string_view pinyin);  // lǚ is lv-3

  // Syllables that learners mix up.
  static bool IsCacuminalSimilar(std::string_view a, std::string_view b);  // z and zh, c and ch, s and sh
  static bool IsNasalSimilar(std::string_view a, std::string_view b);      // -n and -ng, l- and n-
};

}  // namespace ZM::LK::Core
