#pragma once

#include "app/list/WeekManager.h"
#include "app/tasks/FollowsChild.h"
#include "app/tasks/ProgressRequest.h"

#include <array>

namespace Inkleaf {

/// Selects one of the five semesters.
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

/// The list of a semester's weeks and a week's days. Downloads the child's progress and shows it.
class LessonsManager : public engine::Component, private FollowsChild {
 public:
  engine::Ref<engine::ScrollView> weekButtonsScrollRect;
  engine::Ref<WeekManager> coursePage;

  engine::Event<::LK::Core::CourseInfo&> OnLessonButtonPressed;

  void Initialize();
  /// Downloads the progress and shows it. With needUpdateToLatestState, first goes to the week in which the child
  /// continues.
  void RefreshLessonsPage(bool needUpdateToLatestState);
  void ResetLessonsPage();
  /// Shows the semester buttons and the week in which the child continues. Only the first call after
  /// RefreshLessonsPage(true) has an effect.
  void InitializeSemesterButton();
  /// Goes to the week of this course, at once or with the next move to the child's latest week.
  void RefreshCourseLocation(::LK::Core::CourseInfo& courseInfo);
  void GoToSelectedAgeLevel();
  void OnSemesterButtonClick(int index, bool playSound);
  void OnWeekButtonClick(int index);
  void OnCourseButtonClick(::LK::Core::CourseInfo& courseInfo);
  /// Opens the day. Always called with success: content is downloaded for each task, so nothing is prepared before.
  void OnLessonContentPrepared(bool success, ::LK::Core::CourseInfo& courseInfo);

 private:
  using WeekNumbers = std::array<int, 5>;
  static constexpr WeekNumbers kFirstWeeks{0, 1, 1, 0, 1};

  void RefreshChild() override;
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
  engine::Ref<::LK::Core::CourseInfo> targetCourse;  // the next ShowLatestLearningPosition goes to this course
  ProgressRequest progressRequest{*this, "LessonsManager", Bind(this, &LessonsManager::DownloadProgress)};
};
ENGINE_DESCRIBE(LessonsManager, (engine::Component), (weekButtonsScrollRect, coursePage))

}  // namespace Inkleaf
