#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace ZM::LK::Core {

/// Picks numbers and words out of what authors write, whatever stands between them.
struct RegularExpressionHelper {
  static std::vector<int> GetIntArray(std::string_view text);      // without signs; throws where one is too large
  static std::vector<float> GetFloatArray(std::string_view text);  // "1.5,-2 0"
  static std::vector<std::string> GetChineseArray(std::string_view text);
  static std::vector<std::string> GetEnglishArray(std::string_view text);
  /// Without blanks. Empty pieces stay.
  static std::vector<std::string> SpliteStringBySymbol(std::string_view text, char32_t symbol);

  static bool IsPunctuation(char32_t character);
  static bool IsChineseCharacter(char32_t character) { return character >= 0x4E00 && character <= 0x9FA5; }
  static bool IsNumber(char32_t character) { return character >= '0' && character <= '9'; }
  static std::vector<char32_t> GetPunctuationList() { return {}; }
};

}  // namespace ZM::LK::Core
