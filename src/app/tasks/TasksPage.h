#pragma once

#include "app/tasks/ProgressRequest.h"
#include "app/tasks/TaskItem.h"
#include "content/lessons/DLCDownloadPageVisual.h"
#include "content/progress/ProgressRecords.h"
#include "engine/assets/Template.h"
#include "engine/ui/ScrollView.h"

namespace Inkleaf {

/// The tasks of the current day with their stars. Downloads the child's progress and the day's content.
class TasksPage : public engine::Component {
 public:
  engine::Ref<engine::Text> courseIndex, courseName;
  engine::Ref<engine::Slider> starProgressSlider;
  engine::Ref<engine::Text> starProgressText;
  engine::Ref<engine::SceneObject> reportButton;  // shown when the progress has arrived
  engine::Ref<engine::ScrollView> rectScrollView;
  engine::Asset<engine::Template> taskItemTemplate;
  engine::Ref<DLCDownloadPageVisual> downloadPage;

  engine::Event<::LK::Core::CourseTaskInfo&> OnLearningTaskItemPressed;

  void Initialize();
  void Close();
  void OnReportButtonClick() { OnTaskItemClick(currentCourseInfo->courseTaskList.back()); }

  /// Clears the cached progress, because another child plays or the results have changed.
  static void ForgetProgress();

 private:
  void UpdateLocalVisual();
  void OnTaskItemClick(::LK::Core::CourseTaskInfo& task);

  void DownloadData();
  void UpdateVisualWithServerData(bool success, const std::shared_ptr<::LK::Core::LKCourseProgressData>& progress);
  void ShowProgress(std::shared_ptr<::LK::Core::LKCourseProgressData> progress);
  void ScrollTo(const TaskItem& item);

  void PrepareCourseRemoteContent();
  void ShowDownloadFinish(bool success);
  engine::Routine TellOfFailure();
  void OnErrorPopupClosed(bool retry);

  bool IsFirstDay() const;

  engine::Ref<::LK::Core::CourseInfo> currentCourseInfo;
  std::vector<engine::Ref<TaskItem>> taskItems;  // the report has none
  ProgressRequest progressRequest{*this, "TasksPage", Bind(this, &TasksPage::DownloadData)};
};
ENGINE_DESCRIBE(TasksPage, (engine::Component),
                (courseIndex, courseName, starProgressSlider, starProgressText, reportButton, rectScrollView,
                 taskItemTemplate, downloadPage, OnReportButtonClick))

}  // namespace Inkleaf
