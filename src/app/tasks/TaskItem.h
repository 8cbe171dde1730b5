#pragma once

#include "app/tasks/Medal.h"
#include "app/tasks/RemoteIcon.h"
#include "content/catalogue/CourseInfo.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A task's lantern in the list of a day.
class TaskItem : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> itemMask;  // all that is seen of it
  engine::Ref<engine::Text> name;
  engine::Ref<RemoteIcon> icon;
  engine::Ref<engine::SceneObject> calling, handPointing;
  engine::Ref<Medal> finishSign;
  engine::Ref<engine::SceneObject> topArea;
  engine::Ref<engine::Text> topStartNum;
  engine::Ref<engine::Slider> slider;
  engine::Ref<engine::Text> progressPercentage;

  void SetupUI(::LK::Core::CourseTaskInfo& taskInfo, engine::Callback<::LK::Core::CourseTaskInfo&> onTaskClick);
  /// By the progress of the current course. The next task glows, and a beginner is pointed to it.
  void ShowProgress(bool isNext, bool isFirstDay);
  void DropIn(double delay);
  void OnClick() { onClick(*currentTaskInfo); }
  const ::LK::Core::CourseTaskInfo* Task() const { return currentTaskInfo.Get(); }

 private:
  int GetTaskStar() const;

  engine::Ref<::LK::Core::CourseTaskInfo> currentTaskInfo;
  engine::Callback<::LK::Core::CourseTaskInfo&> onClick;
};
ENGINE_DESCRIBE(TaskItem, (engine::Component),
                (itemMask, name, icon, calling, handPointing, finishSign, topArea, topStartNum, slider,
                 progressPercentage, OnClick))

}  // namespace Inkleaf
