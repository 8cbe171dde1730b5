#pragma once

#include "app/testers/QALessonTestReport.h"
#include "app/testers/QALogListWindow.h"
#include "content/catalogue/CourseInfo.h"
#include "engine/ui/InputField.h"

namespace Inkleaf {

class TaskItem;

/// The testers' buttons that open a day by its id, or run through all of its tasks. A run opens the tasks with TaskRoad
/// like a child, skips each step, and writes a report of what was logged.
class QACourseRunner : public engine::Component {
 public:
  engine::Ref<engine::InputField> lessonIdField;
  engine::Ref<engine::Button> lessonLoadButton, lessonTestButton, testAllButton, downloadAssetButton, showLogButton;
  engine::Ref<QALogListWindow> logListWindow;

  void OnCreated() override;
  void OnDestroyed() override { report.StopTestReport(); }

 private:
  void LoadLesson();
  void ToggleRun(bool all);
  void ShowRunning(bool running);

  engine::Routine Run(bool all);
  engine::Routine RunCourse(std::string id);
  engine::Routine OpenTask(engine::Ref<TaskItem> item);
  engine::Routine SkipThroughTasks();
  engine::Routine WaitForPopups();
  engine::Routine WaitForDownload();
  engine::Routine WaitForWebViewToClose();
  engine::Routine CloseTaskPage();

  QALessonTestReport report;
  engine::RoutineHandle currentRunningTest;
};
ENGINE_DESCRIBE(QACourseRunner, (engine::Component),
                (lessonIdField, lessonLoadButton, lessonTestButton, testAllButton, downloadAssetButton, showLogButton,
                 logListWindow))

}  // namespace Inkleaf
