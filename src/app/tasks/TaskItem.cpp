#include "app/tasks/TaskItem.h"

#include "content/catalogue/LKDataManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Rectangle.h"

#include <fmt/format.h>

namespace Inkleaf {

using namespace ::LK::Core;

void TaskItem::SetupUI(CourseTaskInfo& taskInfo, engine::Callback<CourseTaskInfo&> onTaskClick) {
  currentTaskInfo = &taskInfo;
  onClick = std::move(onTaskClick);
  Object().SetName(fmt::format("Task{}", taskInfo.index + 1));
  name->SetText(fmt::format("{}.{}", taskInfo.index + 1, taskInfo.taskName));
  icon->ShowTask(taskInfo.taskName);
}

int TaskItem::GetTaskStar() const {
  const auto& course = LKDataManager::Instance().currentCourseProgressData;
  const LKCourseTaskProgressData* task = course ? course->FindTask(currentTaskInfo->id) : nullptr;
  return task ? task->numOfStars : 0;
}

void TaskItem::ShowProgress(bool isNext, bool isFirstDay) {
  const int most = currentTaskInfo->quesiontNum * 3, stars = std::min(GetTaskStar(), most);
  calling->SetActive(isNext);
  handPointing->SetActive(isNext && isFirstDay && stars == 0);  // it would cover the medal
  topArea->SetActive(most > 0);
  if (most <= 0) return;
  const float part = static_cast<float>(stars) / static_cast<float>(most);
  topStartNum->SetText(fmt::format("<color=#F59B26>{}</color><color=#764513>/{}</color>", stars, most));
  slider->Object().SetActive(stars > 0);
  slider->SetValue(part);
  progressPercentage->SetText(fmt::format("{}%", std::lround(part * 100)));
  finishSign->Show(stars, most, true);
}

void TaskItem::DropIn(double delay) {
  constexpr float kAboveTheScreen = 560;
  engine::Rectangle::Of(*itemMask).SetOffset({0, kAboveTheScreen});
  engine::Tween::MoveOffset(*itemMask, {0, 0}, 0.4).Ease(engine::Ease::OutBounce).Delay(delay);
}

}  // namespace Inkleaf
