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
  std::vector<engine::Asset<engine::VectorPicture>> courseDefaultIconList;  // by day, for weeks that keep theirs secret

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

/// The days of a week, one below the other.
class WeekManager : public engine::Component {
 public:
  engine::Ref<engine::Text> weekIndex, weekName;
  std::vector<engine::Ref<CourseItem>> courseItemList;
  engine::Ref<engine::ScrollView> scrollRect;
  engine::Ref<engine::SceneObject> mask;  // over all days but the first, as long as that waits for a new child
  engine::Ref<engine::SceneObject> ageNotice;
  engine::Ref<engine::Text> ageNoticeText;
  engine::Ref<engine::Rectangle> coursePage;  // below the notice

  engine::Event<::LK::Core::CourseInfo&> OnCourseButtonPressed;

  /// If wanted, at the first day that isn't finished.
  void UpdateVisual(::LK::Core::WeekInfo& weekInfo, bool needGoToLatest);
  /// 第三周; 体验周 for 0, and nothing beyond 16.
  static std::string GetWeekIndexText(int index);
  /// Shows that day and those before it.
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
