#pragma once

#include "app/tasks/RemoteIcon.h"
#include "content/catalogue/CourseInfo.h"
#include "content/progress/ProgressRecords.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A task's lantern on the finish page.
class TaskConfigure : public engine::Component {
 public:
  engine::Ref<engine::Text> task;
  engine::Ref<RemoteIcon> taskIcon;
  engine::Ref<engine::Slider> progressBar;
  // behind the bar, so that nothing shines through while the bar is transparent
  engine::Ref<engine::SceneObject> underBar;

  void Initialize(::LK::Core::CourseTaskInfo& courseTaskInfo);
  void UpdateLearningProgress(const ::LK::Core::LKCourseProgressData& course);
  void ChangeAlpha(float startValue, float endValue, float duration);

 private:
  engine::Ref<::LK::Core::CourseTaskInfo> taskInfo;
};
ENGINE_DESCRIBE(TaskConfigure, (engine::Component), (task, taskIcon, progressBar, underBar))

}  // namespace Inkleaf
