#pragma once

#include "app/navigation/LKMainPageView.h"
#include "app/schedule/BottomScroller.h"
#include "app/schedule/LessonSelectPanel.h"
#include "app/schedule/SemesterCurtain.h"
#include "app/schedule/WeekList.h"

namespace Inkleaf {

/// The graphics of the start page: the path through a semester's weeks, and the buttons around it.
class S1LessonMainPageView : public LKNavigableMainPageView {
 public:
  engine::Ref<WeekList> weekList;
  engine::Ref<BottomScroller> bottomScroller;
  engine::Ref<SemesterCurtain> curtainList;
  engine::Ref<LessonSelectPanel> lessonSelectPanel;
  engine::Ref<engine::SceneObject> clickBlocker;

  engine::Ref<engine::Image> semesterPicture;
  engine::Ref<engine::Text> semesterBtnText, starCount;
  engine::Ref<engine::SceneObject> infoPanelL3W0, infoPanelL5W0, recommendBtn;
  engine::Ref<engine::SceneObject> previousSemesterBtn, nextSemesterBtn;
  engine::Ref<engine::Text> previousSemesterBtnText, nextSemesterBtnText;

  void InitView();
  void Open() override;
  void Close() override;

  /// Shows the week of this day, without scrolling.
  void RefreshLessonLocation(const ::LK::Core::CourseInfo& courseInfo) { ShowWeek(*courseInfo.parentWeekInfo); }
  /// Shows the week of the first day that isn't finished.
  void ShowToday();
  /// Shows the current stars and medals. Highlights this day; null if the backend has returned none.
  void RefreshViewOnDataChange(::LK::Core::CourseInfo* scaleUpCourseInfo);

  void OnSemesterNaviBtnClick(bool isNext);
  void OnSemesterBtnClick();
  void OnRecommendBtnClick();
  void OnMyCenterBtnClick();

 private:
  void RefreshRecommendBtn();
  void ShowWeek(::LK::Core::WeekInfo& week);
  void RefreshByWeekChange();
  void GoToWeek(::LK::Core::WeekInfo& week);
  /// Returns the semester that is shown this number of places after the current one, or null.
  ::LK::Core::SemesterInfo* Neighbour(int step) const;

  std::vector<engine::Ref<::LK::Core::SemesterInfo>> semesterShowOrder;
  std::vector<std::string> weekNames;  // of the current semester, precomputed to keep scrolling fast
};
ENGINE_DESCRIBE(S1LessonMainPageView, (LKNavigableMainPageView),
                (weekList, bottomScroller, curtainList, lessonSelectPanel, clickBlocker, semesterPicture,
                 semesterBtnText, starCount, infoPanelL3W0, infoPanelL5W0, recommendBtn, previousSemesterBtn,
                 nextSemesterBtn, previousSemesterBtnText, nextSemesterBtnText, OnSemesterNaviBtnClick,
                 OnSemesterBtnClick, OnRecommendBtnClick, OnMyCenterBtnClick))

}  // namespace Inkleaf
