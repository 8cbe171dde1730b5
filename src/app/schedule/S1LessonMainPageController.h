#pragma once

#include "app/navigation/LKMainPageController.h"

namespace Inkleaf {

/// The start page: the schedule of lessons.
class S1LessonMainPageController : public LKMainPageController {
 public:
  std::string MainPageViewType() const override { return "S1LessonMainPageView"; }

  // The page shows no weeks yet, so there is nothing to refresh or to move to.
  static void OnServerDataArrived(const std::string& /*from*/) {}
  static void RefreshCourseLocationByWechatLaunchAppData(const std::string& /*courseId*/) {}
};

}  // namespace Inkleaf
