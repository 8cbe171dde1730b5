#pragma once

#include "app/navigation/LKMainPageView.h"
#include "app/schedule/BottomScroller.h"
#include "app/schedule/LessonSelectPanel.h"
#include "app/schedule/SemesterCurtain.h"
#include "app/schedule/WeekList.h"

namespace Inkleaf {

/// The garden path through the weeks of a semester, with the signs and keys around it.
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

  /// Shows that day's week at once.
  void RefreshLessonLocation(const ::LK::Core::CourseInfo& courseInfo) { ShowWeek(*courseInfo.parentWeekInfo); }
  /// Shows the week in which the child goes on, by what it has finished.
  void ShowToday();
  /// Stars and medals as they stand now. The day that the backend names, if any, is drawn larger.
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
  /// So many places on in the order in which semesters are shown; none beyond its ends.
  ::LK::Core::SemesterInfo* Neighbour(int step) const;

  std::vector<engine::Ref<::LK::Core::SemesterInfo>> semesterShowOrder;
  std::vector<std::string> weekNames;  // of the semester that is shown, so that scrolling has nothing to spell
};
ENGINE_DESCRIBE(S1LessonMainPageView, (LKNavigableMainPageView),
                (weekList, bottomScroller, curtainList, lessonSelectPanel, clickBlocker, semesterPicture,
                 semesterBtnText, starCount, infoPanelL3W0, infoPanelL5W0, recommendBtn, previousSemesterBtn,
                 nextSemesterBtn, previousSemesterBtnText, nextSemesterBtnText, OnSemesterNaviBtnClick,
                 OnSemesterBtnClick, OnRecommendBtnClick, OnMyCenterBtnClick))

}  // namespace Inkleaf
