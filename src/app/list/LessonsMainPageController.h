#pragma once

#include "app/navigation/LKNavigationMenuViewController.h"
#include "content/catalogue/CourseInfo.h"

namespace Inkleaf {

class LessonsMainPageView;

/// The lessons as a list: semesters, weeks and days. A tap on a day opens its tasks with TaskRoad, like on the start
/// page.
class LessonsMainPageController : public LKMainPageController {
 public:
  std::string MainPageViewType() const override { return "LessonsMainPageView"; }

 private:
  void Setup() override;
  void HandleOnStart() override;
  void HandleOnStop() override;

  void BuildMenu();
  void LessonManagerOnLessonButtonPressed(::LK::Core::CourseInfo& courseInfo);
  LessonsMainPageView& View() const;

  LKNavigationMenuViewController menu;
  bool hasMenu = false;
};

}  // namespace Inkleaf
