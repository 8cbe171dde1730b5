#pragma once

#include "app/tasks/RemoteIcon.h"
#include "content/catalogue/CourseInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A day in the list of a week.
class CourseItem : public engine::Component {
 public:
  engine::Ref<engine::Text> courseIndex, courseName;
  engine::Ref<RemoteIcon> courseIcon;
  engine::Ref<engine::SceneObject> courseMedal, learnedSign, handPointing;
  // one for each day, shown in weeks that aren't unlocked yet
  std::vector<engine::Asset<engine::VectorPicture>> courseDefaultIconList;

  engine::Event<::LK::Core::CourseInfo&> OnCourseButtonPressed;

  void UpdateVisual(::LK::Core::CourseInfo& courseInfo);
  void ToggleHandPointing(bool enable) { handPointing->SetActive(enable); }

  void OnCreated() override;

 private:
  void SetIcon(const ::LK::Core::CourseInfo& courseInfo);

  engine::Ref<::LK::Core::CourseInfo> currentCourseInfo;
};
ENGINE_DESCRIBE(CourseItem, (engine::Component),
                (courseIndex, courseName, courseIcon, courseMedal, learnedSign, handPointing, courseDefaultIconList))

/// The days of a week as a vertical list.
class WeekManager : public engine::Component {
 public:
  engine::Ref<engine::Text> weekIndex, weekName;
  std::vector<engine::Ref<CourseItem>> courseItemList;
  engine::Ref<engine::ScrollView> scrollRect;
  engine::Ref<engine::SceneObject> mask;  // covers all days but the first, until a new child has finished that one
  engine::Ref<engine::SceneObject> ageNotice;
  engine::Ref<engine::Text> ageNoticeText;
  engine::Ref<engine::Rectangle> coursePage;  // below the notice

  engine::Event<::LK::Core::CourseInfo&> OnCourseButtonPressed;

  /// Shows the week. With needGoToLatest, scrolls to the first unfinished day.
  void UpdateVisual(::LK::Core::WeekInfo& weekInfo, bool needGoToLatest);
  /// Returns 第三周 for 3 and 体验周 for 0, and an empty text for more than 16.
  static std::string GetWeekIndexText(int index);
  /// Scrolls so that this day is the last visible one.
  void UpdateScrollRectContentPosition(int courseItemIndex);
  void OnWeekButtonClick();

  void OnCreated() override;

 private:
  void ShowAgeNotice();
  void GuideToFirstCourse();

  engine::Ref<::LK::Core::WeekInfo> currentWeekInfo;
};
ENGINE_DESCRIBE(WeekManager, (engine::Component),
                (weekIndex, weekName, courseItemList, scrollRect, mask, ageNotice, ageNoticeText, coursePage,
                 OnWeekButtonClick))

}  // namespace Inkleaf
