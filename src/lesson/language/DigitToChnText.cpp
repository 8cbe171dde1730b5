/*
 * Writes decimal numbers in Chinese numerals, either plainly or as an amount of money. Read()
 * checks the text and splits it into sign, whole part and fraction; Money() or Plain() then builds
 * the numerals, both leaving the whole part to Whole(). These steps index their tables unchecked,
 * so they depend on Read() having accepted the text.
 */
#include "lesson/language/DigitToChnText.h"

#include "common/log/LKLogger.h"
#include "common/text/TextTools.h"
#include "engine/base/Utf8.h"

#include <algorithm>

namespace Inkleaf {
namespace {

struct Numerals {
  std::u32string_view digits, units;  // ten, hundred, thousand, ten thousand, hundred million
};
constexpr Numerals kPlain{U"零一二三四五六七八九", U"十百千万亿"};
constexpr Numerals kMoney{U"零壹贰叁肆伍陆柒捌玖", U"拾佰仟萬億"};
constexpr std::u32string_view kMoneyParts = U"角分";
constexpr char32_t kZero = U'零';

// Whole() can name four groups of four digits. A seventeenth digit would get 万 again, the mark
// that already ends the group before it.
constexpr std::size_t kMostDigits = 16;

struct Number {
  bool negative = false;
  std::string whole, fraction;  // digits
  bool point = false;
};

/// Reads a number. Returns what is wrong with the text; null if it is a number.
const char* Read(std::string_view text, bool money, Number& number) {
  text = Trimmed(text);
  const auto isSign = [](char c) { return c == '+' || c == '-'; };
  if (!text.empty() && isSign(text.front())) {
    number.negative = text.front() == '-';
    text.remove_prefix(1);
  } else if (!text.empty() && isSign(text.back())) {
    // The sign may also stand behind the number: "5-" is read as -5.
    number.negative = text.back() == '-';
    text.remove_suffix(1);
  }
  const std::size_t point = text.find('.');
  number.point = point != std::string_view::npos;
  number.whole = text.substr(0, point);
  if (number.point) number.fraction = text.substr(point + 1);
  const std::string digits = number.whole + number.fraction;
  if (digits.empty() || digits.find_first_not_of("0123456789") != std::string::npos) return "输入数字的格式不正确！";

  const bool hasWhole = !number.whole.empty();
  // Leading zeros don't count towards the limit. For "000" the search finds nothing and everything
  // is erased, so a single zero is put back below; ".5" keeps an empty whole part.
  number.whole.erase(0, std::min(number.whole.find_first_not_of('0'), number.whole.size()));
  if (number.whole.size() > kMostDigits) return money ? "输入数字太大，超出范围！" : "输入数字太大或太小，超出范围！";
  if (number.whole.empty() && hasWhole) number.whole = "0";
  const bool isZero = digits.find_first_not_of('0') == std::string::npos;
  if (money && number.negative && !isZero) return "不允许人民币为负值！";
  return nullptr;
}

char32_t Digit(const Numerals& in, char digit) { return in.digits[static_cast<std::size_t>(digit - '0')]; }

// Reads the digits in groups of four, where `after` is the number of digits still to come. 10050
// becomes 一万, then 零五十: the two skipped zeros are read as one, and the last zero not at all.
// Except for "0" itself, the digits mustn't begin with a zero, since text.back() needs a text.
std::u32string Whole(const std::string& digits, const Numerals& in) {
  if (digits == "0") return {kZero};
  std::u32string text;
  bool skipped = false;  // zeros; one of them is read if another digit follows in the same group of four
  for (std::size_t i = 0; i < digits.size(); ++i) {
    const std::size_t after = digits.size() - 1 - i;
    if (digits[i] == '0') {
      skipped = true;
    } else {
      if (skipped) text += kZero;
      skipped = false;
      text += Digit(in, digits[i]);
      if (after % 4 != 0) text += in.units[after % 4 - 1];
    }
    if (after % 4 != 0 || after == 0) continue;
    const char32_t tenThousand = in.units[3], hundredMillion = in.units[4];
    const bool emptyGroup = text.back() == hundredMillion;  // nothing between the hundred millions and the thousands
    if (!emptyGroup) text += after == 8 ? hundredMillion : tenThousand;
    // In 100000005 the middle group is empty: it gets no 万, but its zeros are remembered, which
    // gives 一亿零五.
    skipped = emptyGroup;
  }
  return text;
}

/// Tenths and hundredths of the money's unit.
std::u32string Cents(const std::string& fraction) {
  std::u32string text;
  for (std::size_t i = 0; i < std::min<std::size_t>(fraction.size(), 2); ++i) {
    if (fraction[i] != '0') {
      text += {Digit(kMoney, fraction[i]), kMoneyParts[i]};
    } else if (i == 0 && fraction.size() > 1 && fraction[1] != '0') {
      text += kZero;
    }
  }
  return text;
}

std::u32string Money(const Number& number) {
  std::u32string text = Whole(number.whole.empty() ? "0" : number.whole, kMoney);
  const std::u32string cents = Cents(number.fraction);
  if (cents.empty()) return text + U"圆整";
  // Less than one unit is named without it: 0.05 is 伍分, with the leading 零 removed.
  if (text.front() == kZero) return cents.substr(cents.front() == kZero);
  return text + U"圆" + cents;
}

std::u32string Plain(const Number& number) {
  std::u32string text = Whole(number.whole.empty() ? "0" : number.whole, kPlain);
  // Only a leading 一十 is shortened: 12 is 十二, but 110 stays 一百一十. The minus comes later, as it
  // would hide that beginning.
  if (text.starts_with(U"一十")) text.erase(0, 1);
  if (number.negative) text.insert(0, 1, U'负');
  if (!number.fraction.empty()) text += U'点';
  for (const char digit : number.fraction) text += Digit(kPlain, digit);
  return text;
}

}  // namespace

std::string DigitToChnText::Convert(std::string_view strDigit, bool bToRMB) {
  Number number;
  if (const char* fault = Read(strDigit, bToRMB, number)) {
    LKLogger::LogError(std::string(strDigit) + fault);
    return "数据无效！";
  }
  std::string text;
  for (const char32_t character : bToRMB ? Money(number) : Plain(number)) engine::utf8::Append(text, character);
  return text;
}

}  // namespace Inkleaf
