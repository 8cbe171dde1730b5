#pragma once

#include "app/list/WeekManager.h"
#include "app/tasks/ProgressRequest.h"

#include <array>

namespace Inkleaf {

/// One of the five steps from a seed to a forest.
class SemesterButton : public engine::Component {
 public:
  int semesterIndex = 0;  // in the catalogue
  engine::Asset<engine::VectorPicture> normalBackground, selectedBackground;
  engine::Ref<engine::Text> text;
  engine::Color normalText, selectedText;

  void ToggleSelected(bool selected);
};
ENGINE_DESCRIBE(SemesterButton, (engine::Component),
                (semesterIndex, normalBackground, selectedBackground, text, normalText, selectedText))

class WeekButton : public engine::Component {
 public:
  int weekIndex = 0;  // the week's number
  engine::Ref<engine::Text> text;
  engine::Color normalText, selectedText;

  void ToggleSelected(bool selected);
};
ENGINE_DESCRIBE(WeekButton, (engine::Component), (weekIndex, text, normalText, selectedText))

/// Leads from a semester to a week and to its days, and keeps what they show of the child's progress up to date.
class LessonsManager : public engine::Component {
 public:
  engine::Ref<engine::ScrollView> weekButtonsScrollRect;
  engine::Ref<WeekManager> coursePage;

  engine::Event<::LK::Core::CourseInfo&> OnLessonButtonPressed;

  void Initialize();
  /// With the new progress; if wanted, where the child goes on.
  void RefreshLessonsPage(bool needUpdateToLatestState);
  void ResetLessonsPage();
  /// Shows the semesters, and where the child goes on. Only the first call after such a refresh counts.
  void InitializeSemesterButton();
  /// Where the page has yet to go where the child goes on, it goes to that course.
  void RefreshCourseLocation(::LK::Core::CourseInfo& courseInfo);
  void GoToSelectedAgeLevel();
  void OnSemesterButtonClick(int index, bool playSound);
  void OnWeekButtonClick(int index);
  void OnCourseButtonClick(::LK::Core::CourseInfo& courseInfo);
  /// Opens the day. Today its content comes task by task, so there is nothing to prepare first.
  void OnLessonContentPrepared(bool success, ::LK::Core::CourseInfo& courseInfo);

 private:
  using WeekNumbers = std::array<int, 5>;
  static constexpr WeekNumbers kFirstWeeks{0, 1, 1, 0, 1};

  void ListenToAccount();
  void Show(const ::LK::Core::WeekInfo& week);
  void ShowLatestLearningPosition();
  void UpdateCurrentSelectedSemester(int index);
  void UpdateWeekButtons();
  void ShowSelectedWeek();
  ::LK::Core::WeekInfo* FindWeek(int number) const;
  void DownloadProgress();

  std::vector<engine::Ref<SemesterButton>> semesterButtons;
  std::vector<engine::Ref<WeekButton>> weekButtons;
  int currentSemesterIndex = -1;
  WeekNumbers pageIndex = kFirstWeeks;  // the chosen week of each semester
  bool needUpdateToLatestWeek = true, semesterButtonInitialized = false;
  engine::Ref<::LK::Core::CourseInfo> targetCourse;  // to go to next time, used once
  ProgressRequest progressRequest{*this, "LessonsManager", Bind(this, &LessonsManager::DownloadProgress)};
};
ENGINE_DESCRIBE(LessonsManager, (engine::Component), (weekButtonsScrollRect, coursePage))

}  // namespace Inkleaf
