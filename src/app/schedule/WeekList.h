#pragma once

#include "app/schedule/ScrollBackgroundPane.h"
#include "app/schedule/WeekItem.h"
#include "engine/tween/Tween.h"
#include "engine/ui/ScrollView.h"

namespace Inkleaf {

/// The weeks of one semester side by side, in the ScrollView beside it. The current week is the one in the middle.
/// When the list has come to rest and nobody has touched it for a second, that week docks at the nearer edge.
class WeekList : public engine::Component {
 public:
  engine::Asset<engine::Template> weekItemTemplate;
  std::vector<engine::Ref<ScrollBackgroundPane>> scrollBackgroundList;

  engine::Event<> onWeekChanged;

  ::LK::Core::WeekInfo& CurrentWeek() const { return semester->weekList.at(curWeekIndex); }
  /// Of any semester.
  void JumpToWeek(::LK::Core::WeekInfo& week);
  /// Of the semester that is shown.
  void PlayScrollToWeek(const ::LK::Core::WeekInfo& week, engine::Callback<> onDone);
  /// In a semester other than that of the named day, the day after the last finished one is today's.
  void ShowProgress(::LK::Core::CourseInfo* namedDay);
  /// None when all days are finished.
  ::LK::Core::CourseInfo* Today() const { return today.Get(); }

  void OnLateFrame() override;

 private:
  engine::ScrollView& View() const { return Object().Need<engine::ScrollView>(); }
  float ViewWidth() const;
  /// How much of the path lies beyond the left edge.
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
