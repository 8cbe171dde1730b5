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
  engine::Ref<engine::SceneObject> itemMask;  // the parent of all graphics
  engine::Ref<engine::Text> name;
  engine::Ref<RemoteIcon> icon;
  engine::Ref<engine::SceneObject> calling, handPointing;
  engine::Ref<Medal> finishSign;
  engine::Ref<engine::SceneObject> topArea;
  engine::Ref<engine::Text> topStartNum;
  engine::Ref<engine::Slider> slider;
  engine::Ref<engine::Text> progressPercentage;

  void SetupUI(::LK::Core::CourseTaskInfo& taskInfo, engine::Callback<::LK::Core::CourseTaskInfo&> onTaskClick);
  /// Shows the stars from the current course's progress. The next task is highlighted, and on the first day a hand
  /// points at it.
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
