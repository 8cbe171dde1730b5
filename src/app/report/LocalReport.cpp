#include "app/report/LocalReport.h"

#include "common/collections/CommonCollections.h"
#include "content/progress/LKLocalProgressDataManager.h"

#include <fmt/format.h>

#include <map>

namespace Inkleaf {

using namespace ::LK::Core;

namespace {

std::vector<std::string> WordsOf(const CourseInfo& day) {
  const CourseTaskInfo& last = day.courseTaskList.at(day.courseTaskList.size() - 1);
  if (const auto* weekly = last.asWeeklyReport()) return weekly->learnedStrings;
  if (const auto* daily = last.asDailyReport()) return daily->learnedStrings;
  return {};
}

}  // namespace

LKReportData MakeLocalReport(const CourseInfo& course, LKReportData sample, const std::vector<std::string>& voiceIds) {
  const CourseTaskInfo& last = course.courseTaskList.at(course.courseTaskList.size() - 1);
  LKReportData report{
      .ability = sample.ability, .isWeekReport = last.asWeeklyReport() != nullptr, .title = course.courseName};
  report.todayLearnt = WordsOf(course);

  std::map<std::string, std::string> recordings;  // by exercise id
  for (const CourseInfo& day : course.parentWeekInfo->courseList) {
    if (!report.isWeekReport && &day != &course) continue;
    const LKCourseProgressData progress = LKLocalProgressDataManager::GetCourseData(day.id);
    if (report.isWeekReport && progress.numOfStars > 0) {
      for (const std::string& word : WordsOf(day)) CommonUtils::AddNoRepeat(report.weekLearnt, word);
    }
    const int most = day.TotalStarNum();
    report.progress.push_back({day.courseName, fmt::format("{}/{}", std::min(progress.numOfStars, most), most)});
    for (const LKCourseTaskProgressData& task : progress.taskProgresses) {
      if (task.taskId == day.courseTaskList.back().id) continue;  // the last task is the report, which doesn't count
      report.totalTime += task.totalTime;
      report.voiceTime += task.voiceTime;
      for (const LKCourseExerciseProgressData& exercise : task.exerciseProgresses) {
        ++report.numOfExercises;
        if (exercise.voiceUrl.empty()) continue;
        const std::string number = fmt::format("{} {}", day.courseName, report.exercises.size() + 1);
        report.exercises.push_back({.question = exercise.question.empty() ? number : exercise.question,
                                    .voiceUrl = recordings[exercise.exerciseId] = "file:///" + exercise.voiceUrl});
      }
    }
  }

  if (sample.exercises.empty() || voiceIds.empty() || !voiceIds.front().starts_with(course.id)) return report;
  report.exercises = std::move(sample.exercises);
  for (std::size_t i = 0; i < report.exercises.size(); ++i) report.exercises[i].voiceUrl = recordings[voiceIds.at(i)];
  return report;
}

}  // namespace Inkleaf
