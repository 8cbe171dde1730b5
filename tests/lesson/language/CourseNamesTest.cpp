#include "lesson/language/CourseNames.h"
#include "lesson/language/DigitToChnText.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

TEST(DigitToChnText, WritesNumbersAndMoney) {
  const char* const kInvalid = "数据无效！";
  struct Case {
    const char *digits, *plain, *money;
  };
  for (const Case& one : {Case{"0", "零", "零圆整"},
                          {"10", "十", "壹拾圆整"},
                          {"021", "二十一", "贰拾壹圆整"},
                          {"101", "一百零一", "壹佰零壹圆整"},
                          {"1010", "一千零一十", "壹仟零壹拾圆整"},
                          {"10001", "一万零一", "壹萬零壹圆整"},
                          {"1001000", "一百万一千", "壹佰萬壹仟圆整"},
                          {"100000000", "一亿", "壹億圆整"},
                          {"100001000", "一亿零一千", "壹億零壹仟圆整"},
                          {"1000000010000", "一万亿零一万", "壹萬億零壹萬圆整"},
                          {"-3", "负三", kInvalid},
                          {"12-", "负十二", kInvalid},
                          {"1.05", "一点零五", "壹圆零伍分"},
                          {"12.00", "十二点零零", "壹拾贰圆整"},
                          {".5", "零点五", "伍角"},
                          {"0.05", "零点零五", "伍分"},
                          {"0.00", "零点零零", "零圆整"},
                          {"12345678901234567", kInvalid, kInvalid},
                          {"abc", kInvalid, kInvalid},
                          {"", kInvalid, kInvalid}}) {
    EXPECT_EQ(DigitToChnText::Convert(one.digits, false), one.plain) << one.digits;
    EXPECT_EQ(DigitToChnText::Convert(one.digits, true), one.money) << one.digits;
  }
}

TEST(CourseNames, CountWeeksAndSemesters) {
  using namespace CommonUtils;
  struct WeekInfo {
    int index;
  };
  EXPECT_EQ(GetWeekIndexName(WeekInfo{0}, false), "体验周");
  EXPECT_EQ(GetWeekIndexName(WeekInfo{12}), "第十二周");
  EXPECT_EQ(GetWeekIndexName(WeekInfo{3}, false), "第3周");
  EXPECT_EQ(GetSemesterName(3), "L3");
  EXPECT_EQ(GetSemesterName(5), "L5") << "none of the five";
  EXPECT_EQ(GetAssetWeekNumber(0, 0), 1);
  EXPECT_EQ(GetAssetWeekNumber(3, 0), 0);
}

}  // namespace
}  // namespace Inkleaf
