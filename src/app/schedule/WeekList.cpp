#include "app/schedule/WeekList.h"

#include "common/objects/CommonObjects.h"
#include "content/progress/LKGameUnlocker.h"
#include "engine/input/Touches.h"
#include "engine/scene/Time.h"
#include "engine/ui/Rectangle.h"

namespace Inkleaf {

using engine::Tween;
using namespace ::LK::Core;

namespace {

constexpr float kWaitBeforeEnterDockMode = 1;
constexpr float kDockOffsetPermissibleError = 1;
constexpr float kResting = 30;   // units a second
constexpr float kOverhang = 40;  // light and grass reach so far beyond their week

}  // namespace

float WeekList::ViewWidth() const { return engine::Rectangle::Of(*this).Size().x; }

void WeekList::SetWay(float way) {
  View().Stop();
  View().content->SetOffset({-way, View().content->Offset().y});
}

float WeekList::Reachable(float way) const {
  return std::clamp(way, 0.f, std::max(weekWidth * static_cast<float>(weekItemList.size()) - ViewWidth(), 0.f));
}

void WeekList::JumpToWeek(WeekInfo& week) {
  scrolling.Complete();
  docking.Kill();
  if (week.parentSemesterInfo != semester) Build(*week.parentSemesterInfo);
  SetWay(Reachable(weekWidth * static_cast<float>(week.indexInSemester())));
  curWeekIndex = -1;  // so that the change is told
  Follow();
}

void WeekList::Build(SemesterInfo& semesterInfo) {
  semester = &semesterInfo;
  FindToday();
  for (const auto& item : weekItemList) item->ReleaseAllChild();
  CommonUtils::RefreshRendererList<WeekItem>(
      static_cast<int>(semester->weekList.size()), nullptr, weekItemList, {.createFunc = [this]() -> WeekItem& {
        return weekItemTemplate->Make(&View().content->Object()).Need<WeekItem>();
      }});
  for (std::size_t i = 0; i < weekItemList.size(); ++i) {
    weekItemList[i]->Object().SetName("WeekItem_" + std::to_string(i));
    weekItemList[i]->SetData(semester->weekList[i]);
  }
  weekWidth = engine::Rectangle::Of(*weekItemList.at(0)).Size().x;
}

void WeekList::PlayScrollToWeek(const WeekInfo& week, engine::Callback<> onDone) {
  docking.Kill();
  scrolling = Tween::Value(this, Way(), Reachable(weekWidth * static_cast<float>(week.indexInSemester())), 0.5,
                           &WeekList::SetWay)
                  .Ease(engine::Ease::InOutQuad)
                  .OnDone(std::move(onDone));
}

void WeekList::ShowProgress(CourseInfo* namedDay) {
  named = namedDay;
  if (!semester) return;
  FindToday();
  for (const auto& item : weekItemList) item->RefreshDynamicData(today.Get());
}

void WeekList::FindToday() {
  today = named && named->parentWeekInfo->parentSemesterInfo == semester ? named : nullptr;
  if (today) return;
  for (WeekInfo& week : semester->weekList) {
    for (CourseInfo& day : week.courseList) {
      if (LKGameUnlocker::IsCourseFinished(day)) {
        today = nullptr;
      } else if (!today) {
        today = &day;
      }
    }
  }
}

void WeekList::OnLateFrame() {
  if (!semester) return;
  UpdateDockLogic();
  Follow();
}

void WeekList::Follow() {
  const float way = lastWay = Way(), width = ViewWidth();
  const auto weekAt = [this](float place) {
    return std::clamp(static_cast<int>(place / weekWidth), 0, static_cast<int>(weekItemList.size()) - 1);
  };
  const int first = weekAt(way - kOverhang), last = weekAt(way + width + kOverhang), middle = weekAt(way + width / 2);
  // Those that leave go first: the others take their lanterns.
  for (int i = 0; i < std::ssize(weekItemList); ++i) {
    if (i < first || i > last) weekItemList[i]->ReleaseAllChild();
  }
  for (int i = first; i <= last; ++i) weekItemList[i]->CheckCreateAllChild(today.Get());
  for (const auto& background : scrollBackgroundList) background->SetPosition(way);
  if (std::exchange(curWeekIndex, middle) != middle) onWeekChanged();
}

void WeekList::UpdateDockLogic() {
  const float way = Way(), speed = std::abs(View().Velocity().x);
  const bool isWheeled = way != lastWay && speed == 0 && !docking;
  dockWaitTime += engine::Time::Delta();
  if (scrolling || isWheeled || !engine::Touches::All().empty()) {
    docking.Kill();
    dockWaitTime = 0;
  }
  if (docking || dockWaitTime < kWaitBeforeEnterDockMode || speed > kResting) return;

  const float atLeft = weekWidth * static_cast<float>(curWeekIndex), atRight = atLeft + weekWidth - ViewWidth();
  const float dock = Reachable(std::abs(atLeft - way) < std::abs(atRight - way) ? atLeft : atRight);
  if (std::abs(dock - way) < kDockOffsetPermissibleError) return View().Stop();
  docking = Tween::Value(this, way, dock, 0.5, &WeekList::SetWay).Ease(engine::Ease::InOutSine);
}

}  // namespace Inkleaf
