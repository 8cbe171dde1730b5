#include "app/tasks/VideoMainPageOverlay.h"

#include "analytics/LKAnalytics.h"
#include "app/tasks/TaskRoad.h"
#include "content/catalogue/LKDataManager.h"

namespace Inkleaf {

void VideoMainPageOverlay::OnOpen() {
  videoManager->OnTaskFinished.RemoveAllOf(this);
  videoManager->OnTaskFinished.Add(this, &VideoMainPageOverlay::OnTaskFinished);
}

void VideoMainPageOverlay::OnTaskFinished() { TaskRoad::CourseTaskFinished(); }

void VideoMainPageOverlay::OnBackButtonPressed() {
  LKAnalytics::LogQuitVideoPracticeMidway(::LK::Core::LKDataManager::Instance().currentCourseTaskInfo->id,
                                          videoManager->VideoController().GetCurrentVideoTimeInSeconds());
  TaskRoad::CourseTaskCancel();
}

void VideoMainPageOverlay::OnBackKeyPressed() { TaskRoad::CourseTaskCancel(); }

}  // namespace Inkleaf
