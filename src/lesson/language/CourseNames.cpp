/*
 * Turns the positions of semesters and weeks into the names that people read.
 */
#include "lesson/language/CourseNames.h"

#include "common/log/LKLogger.h"
#include "lesson/language/DigitToChnText.h"

namespace Inkleaf::CommonUtils {

std::string GetSemesterName(int semesterIndex) {
  // Ordered by semester index, not by level: index 0 is L5, index 3 is L3.
  constexpr const char* kNames[] = {"L5", "L6", "L7", "L3", "L4"};
  if (semesterIndex >= 0 && semesterIndex < static_cast<int>(std::size(kNames))) return kNames[semesterIndex];
  // An index outside the table still gives a name: -1 becomes L-1.
  LKLogger::Log("GetSemesterName failed! semesterIndex = " + std::to_string(semesterIndex));
  return "L" + std::to_string(semesterIndex);
}

std::string GetWeekIndexName(int weekIndex, bool chineseCharacterDigit) {
  if (weekIndex == 0) return "体验周";
  const std::string number = std::to_string(weekIndex);
  return "第" + (chineseCharacterDigit ? DigitToChnText::Convert(number, false) : number) + "周";
}

}  // namespace Inkleaf::CommonUtils
