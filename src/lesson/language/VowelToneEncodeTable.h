#pragma once

#include <string>
#include <string_view>

namespace ZM::LK::Core {

/// Between pinyin as a child reads it (hǎo, lǚ) and as the course stores it (ha-3o, lv-3).
struct VowelToneEncodeTable {
  /// "a-1" is "ā". False, and an empty text, for an unknown code.
  static bool GetVowelWithTone(std::string_view code, std::string& pinyin);
  /// "ā" is "a-1". False, and the text itself, where it is no marked vowel.
  static bool GetEncodeVowel(std::string_view pinyin, std::string& code);

  static std::string EncodeVowel(std::string_view pinyin);
  /// A mark that is none is logged and left out.
  static std::string DecodeVowel(std::string_view vowel);
  /// 1 to 4 for a syllable with a tone mark, and which of its characters bears it; else 0.
  static int GetTone(std::string_view pinyin, int& toneIndex);
  /// An escape sequence for each UTF-16 unit.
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
