#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace ZM::LK::Core {

/// Finds numbers and words in texts by authors, whatever stands between them.
struct RegularExpressionHelper {
  static std::vector<int> GetIntArray(std::string_view text);      // ignores signs; throws if one is too large
  static std::vector<float> GetFloatArray(std::string_view text);  // "1.5,-2 0"
  static std::vector<std::string> GetChineseArray(std::string_view text);
  static std::vector<std::string> GetEnglishArray(std::string_view text);
  /// Ignores blanks, and keeps empty pieces.
  static std::vector<std::string> SpliteStringBySymbol(std::string_view text, char32_t symbol);

  static bool IsPunctuation(char32_t character);
  static bool IsChineseCharacter(char32_t character) { return character >= 0x4E00 && character <= 0x9FA5; }
  static bool IsNumber(char32_t character) { return character >= '0' && character <= '9'; }
  static std::vector<char32_t> GetPunctuationList() { return {}; }
};

}  // namespace ZM::LK::Core
