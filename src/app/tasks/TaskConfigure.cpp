#include "app/tasks/TaskConfigure.h"

#include "engine/scene/SceneObject.h"
#include "engine/stage/Groups.h"
#include "engine/tween/Tween.h"

namespace Inkleaf {

void TaskConfigure::Initialize(::LK::Core::CourseTaskInfo& courseTaskInfo) {
  taskInfo = &courseTaskInfo;
  task->SetText(taskInfo->taskName);
  taskIcon->ShowTask(taskInfo->taskName);
  const bool hasStars = taskInfo->quesiontNum > 0 && !taskInfo->IsReport();
  progressBar->Object().SetActive(hasStars);
  underBar->SetActive(hasStars);
  progressBar->SetValue(0);
}

void TaskConfigure::UpdateLearningProgress(const ::LK::Core::LKCourseProgressData& course) {
  const auto* progress = course.FindTask(taskInfo->id);
  if (!progress || !progressBar->Object().IsActive()) return;
  const float part = static_cast<float>(progress->numOfStars) / static_cast<float>(taskInfo->quesiontNum * 3);
  engine::Tween::Value(&*progressBar, 0.f, std::min(part, 1.f), 0.6, &engine::Slider::SetValue);
}

void TaskConfigure::ChangeAlpha(float startValue, float endValue, float duration) {
  auto& fade = Object().Need<engine::Fade>();
  fade.alpha = startValue;
  engine::Tween::Fade(fade, endValue, duration);
}

}  // namespace Inkleaf
