#pragma once

#include <string>
#include <string_view>

namespace Inkleaf {

/// Decimal numbers in Chinese numerals.
struct DigitToChnText {
  /// Returns 十二 for "12" and 一点零五 for "1.05"; as money, 壹圆零伍分. If the text isn't a number, or has more than
  /// 16 digits, logs an error and returns "数据无效！".
  static std::string Convert(std::string_view strDigit, bool bToRMB);
};

}  // namespace Inkleaf
