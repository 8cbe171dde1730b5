#pragma once

#include <string>
#include <string_view>

namespace Inkleaf {

/// Decimal numbers in Chinese numerals.
struct DigitToChnText {
  /// "12" is 十二, "1.05" 一点零五; as money it is 壹圆零伍分. "数据无效！", with a line in the log, where it is no
  /// number or one of more than 16 digits.
  static std::string Convert(std::string_view strDigit, bool bToRMB);
};

}  // namespace Inkleaf
