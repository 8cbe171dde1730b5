#pragma once

#include "content/catalogue/CourseInfo.h"
#include "engine/base/Event.h"

namespace Inkleaf {

/// Decides what is opened next, from a day's lantern to its report. Each step is an overlay that calls a function here
/// when it ends:
///
///     lantern → tasks → opening → practice → finish → the opening of the same or the next task … → report
struct TaskRoad {
  /// Called when a lantern is tapped. Asks the parent to sign in if necessary.
  static void OnCourseInfoClick(::LK::Core::CourseInfo& courseInfo);
  static void EnterTaskPageForCourse(::LK::Core::CourseInfo& courseInfo);
  /// Opens a task. If a permission is missing, only requests that.
  static void OpenPageForCourseTaskInfo(::LK::Core::CourseTaskInfo& taskInfo, bool fromTap = false);
  static void OnOpeningPageFinished();
  static void CourseTaskFinished();
  static void OnFinishPageRetryPressed();
  static void OnFinishPageGoToNextPressed();

  // The way back: to the tasks, and from there to the lanterns.
  static void CourseTaskCancel();
  static void CloseTaskPage();
  /// Stops what a task runs outside its overlay: speech recognition, preloading and the reward bar.
  static void StopTask();

  /// Raised when the child returns to the lanterns, perhaps with new stars.
  static engine::Event<>& OnTaskPageClosed();
  /// Raised when a day's report is tapped on the tasks page. Passes the id of the course.
  static engine::Event<const std::string&>& OnReportTapped();

  /// Returns whether nobody is signed in and the backend doesn't let guests play.
  static bool MustSignIn();
  /// Opens the account's pages, once it is connected.
  static void AskToSignIn();

 private:
  static void OpenReportTask(bool fromTap);
};

}  // namespace Inkleaf
