#pragma once

#include "app/schedule/ScrollBackgroundPane.h"
#include "app/schedule/WeekItem.h"
#include "engine/tween/Tween.h"
#include "engine/ui/ScrollView.h"

namespace Inkleaf {

/// The weeks of one semester side by side, in the ScrollView on the same object. The current week is the one in the
/// middle of the view. When the list has stopped and wasn't touched for a second, it scrolls until an edge of that week
/// is at the edge of the view.
class WeekList : public engine::Component {
 public:
  engine::Asset<engine::Template> weekItemTemplate;
  std::vector<engine::Ref<ScrollBackgroundPane>> scrollBackgroundList;

  engine::Event<> onWeekChanged;

  ::LK::Core::WeekInfo& CurrentWeek() const { return semester->weekList.at(curWeekIndex); }
  /// Shows this week, which may belong to another semester, without scrolling.
  void JumpToWeek(::LK::Core::WeekInfo& week);
  /// Scrolls to this week, which must belong to the current semester.
  void PlayScrollToWeek(const ::LK::Core::WeekInfo& week, engine::Callback<> onDone);
  /// Updates all lanterns. The current day is `namedDay` if it belongs to this semester, else the day after the last
  /// finished one.
  void ShowProgress(::LK::Core::CourseInfo* namedDay);
  /// Returns the semester's current day; null if all days are finished.
  ::LK::Core::CourseInfo* Today() const { return today.Get(); }

  void OnLateFrame() override;

 private:
  engine::ScrollView& View() const { return Object().Need<engine::ScrollView>(); }
  float ViewWidth() const;
  /// How far the list is scrolled from its left end.
  float Way() const { return -View().content->Offset().x; }
  void SetWay(float way);
  float Reachable(float way) const;

  void Build(::LK::Core::SemesterInfo& semesterInfo);
  void FindToday();
  void Follow();
  void UpdateDockLogic();

  engine::Ref<::LK::Core::SemesterInfo> semester;
  engine::Ref<::LK::Core::CourseInfo> named, today;
  std::vector<engine::Ref<WeekItem>> weekItemList;
  float weekWidth = 1;
  int curWeekIndex = 0;

  engine::Tween scrolling, docking;
  float dockWaitTime = 0;
  float lastWay = 0;
};
ENGINE_DESCRIBE(WeekList, (engine::Component), (weekItemTemplate, scrollBackgroundList))

}  // namespace Inkleaf
