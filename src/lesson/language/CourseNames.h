#pragma once

#include <string>

namespace Inkleaf::CommonUtils {

/// The positions of the semesters in the order in which pages list them: L3, L4, L5, L6, L7.
inline constexpr int SemesterShowOrder[] = {3, 4, 0, 1, 2};

/// The names of the days, by their positions in a week.
inline constexpr const char* DayNames[] = {"第一天", "第二天", "第三天", "第四天", "第五天"};

/// Returns "L5" for the first semester.
std::string GetSemesterName(int semesterIndex);

/// The week's number in the names of assets: those of the first semester count from 1.
constexpr int GetAssetWeekNumber(int semesterIndex, int weekIndex) {
  return semesterIndex == 0 ? weekIndex + 1 : weekIndex;
}

/// Returns 第十二周, or 第12周. The first week is there to try the course out: 体验周.
std::string GetWeekIndexName(int weekIndex, bool chineseCharacterDigit = true);
template <class WeekInfo>
  requires requires(const WeekInfo& week) { week.index; }
std::string GetWeekIndexName(const WeekInfo& weekInfo, bool chineseCharacterDigit = true) {
  return GetWeekIndexName(weekInfo.index, chineseCharacterDigit);
}

}  // namespace Inkleaf::CommonUtils
