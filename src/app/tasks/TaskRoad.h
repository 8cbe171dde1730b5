#pragma once

#include "content/catalogue/CourseInfo.h"
#include "engine/base/Event.h"

namespace Inkleaf {

/// What opens next, from a day's lantern to its report. Each step is an overlay that comes back here when it ends:
///
///     lantern → tasks → opening → practice → finish → the opening of the same or the next task … → report
struct TaskRoad {
  /// A lantern was tapped. Who has to sign in first is asked to.
  static void OnCourseInfoClick(::LK::Core::CourseInfo& courseInfo);
  static void EnterTaskPageForCourse(::LK::Core::CourseInfo& courseInfo);
  /// Without the microphone it only asks for that.
  static void OpenPageForCourseTaskInfo(::LK::Core::CourseTaskInfo& taskInfo, bool fromTap = false);
  static void OnOpeningPageFinished();
  static void CourseTaskFinished();
  static void OnFinishPageRetryPressed();
  static void OnFinishPageGoToNextPressed();

  // The way back: to the tasks, and from there to the lanterns.
  static void CourseTaskCancel();
  static void CloseTaskPage();
  /// Ends what a task does beside its overlay: listening, loading ahead, showing rewards.
  static void StopTask();

  /// The child is back at the lanterns, perhaps with new stars.
  static engine::Event<>& OnTaskPageClosed();
  /// A day's report was tapped on the page of tasks. Raised with the id of its course.
  static engine::Event<const std::string&>& OnReportTapped();

  /// Nobody is signed in, and the backend doesn't let guests play.
  static bool MustSignIn();
  /// Opens the account's pages, once it is connected.
  static void AskToSignIn();

 private:
  static void OpenReportTask(bool fromTap);
};

}  // namespace Inkleaf
