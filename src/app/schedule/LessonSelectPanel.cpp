#include "app/schedule/LessonSelectPanel.h"

#include "analytics/LKAnalytics.h"
#include "common/objects/CommonObjects.h"
#include "engine/stage/Groups.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Toggle.h"
#include "lesson/language/CourseNames.h"

namespace Inkleaf {

using engine::Ref;
using namespace ::LK::Core;

namespace {
constexpr double kFade = 0.15;
}

void WeekSelectBtn::SetData(WeekInfo& weekInfo, bool isSelect, engine::Callback<WeekInfo&> onClick) {
  Object().SetName(weekInfo.id);
  Object().SetActive(true);
  Object().Need<engine::Image>().SetPicture(isSelect ? bgOn : bgOff);
  text->SetText(CommonUtils::GetWeekIndexName(weekInfo, false));
  auto& clicked = Object().Need<engine::Button>().onClick;
  clicked.RemoveAllOf(this);
  clicked.Add(this, [onClick, week = Ref(&weekInfo)] { onClick(*week); });
}

void LessonSelectPanel::InitView(const std::vector<Ref<SemesterInfo>>& semesters, bool onlyWithTrialWeek,
                                 engine::Callback<WeekInfo&> onWeekBtnClick) {
  onChosen = std::move(onWeekBtnClick);
  for (auto* button : Object().GetAllBelow<SemesterToggleBtn>(engine::Include::Inactive)) {
    const Ref<SemesterInfo> semester = toggleList.size() < semesters.size() ? semesters[toggleList.size()] : nullptr;
    button->Object().SetActive(semester && (!onlyWithTrialWeek || semester->id == "L03" || semester->id == "S01"));
    if (!semester) continue;
    button->semesterInfo = semester;
    button->text->SetText(semester->showName);
    button->Object().Need<engine::Toggle>().onChanged.Add(this, [this, semester](bool on) {
      if (on) RefreshView(semester->weekList.front());
    });
    toggleList.emplace_back(button);
  }
}

engine::Asset<engine::VectorPicture> LessonSelectPanel::PictureOf(const SemesterInfo& semester) const {
  for (const auto& button : toggleList) {
    if (button->semesterInfo == &semester) return button->picture->picture;
  }
  return {};
}

void LessonSelectPanel::Show(const WeekInfo& current) {
  for (const auto& button : toggleList) {
    button->Object().Need<engine::Toggle>().SetOnQuietly(button->semesterInfo == current.parentSemesterInfo);
  }
  Object().SetActive(true);
  RefreshView(current);
  card->transform.SetLocalScale({0.8f * fit, 0.8f * fit, 1});
  engine::Tween::Scale(*card, fit, 0.25).Ease(engine::Ease::OutBack);
  auto& look = Object().GetOrAdd<engine::Fade>();
  look.alpha = 0;
  look.touchable = true;
  engine::Tween::KillAll(Object());
  engine::Tween::Fade(look, 1, kFade);
}

void LessonSelectPanel::Hide() {
  auto& look = Object().GetOrAdd<engine::Fade>();
  look.touchable = false;
  engine::Tween::KillAll(Object());
  engine::Tween::Fade(look, 0, kFade).OnDone(Bind(this, [this] { Object().SetActive(false); }));
}

void LessonSelectPanel::RefreshView(const WeekInfo& selected) {
  // The trial week has the first row to itself.
  std::vector<WeekInfo>& weeks = selected.parentSemesterInfo->weekList;
  const int columns = static_cast<int>(weekRow->Children().size());
  const int skipped = weeks.front().index == 0 ? columns - 1 : 0;
  CommonUtils::RefreshRendererList((static_cast<int>(weeks.size()) + skipped + columns - 1) / columns, &*weekRow, rows,
                                   {.copyParent = true});
  for (const auto& row : rows) {
    row->SetActive(true);
    for (engine::SceneObject* key : row->Children()) key->SetActive(false);
  }
  for (int i = 0; i < std::ssize(weeks); ++i) {
    const int slot = i == 0 ? 0 : i + skipped;
    rows.at(slot / columns)
        ->Child(slot % columns)
        .Need<WeekSelectBtn>()
        .SetData(weeks[i], &weeks[i] == &selected, Bind(this, &LessonSelectPanel::OnWeekSelectBtnClick));
  }
  fit = std::min(1.f, 0.95f * engine::Rectangle::Of(*this).Size().y / engine::Rectangle::Of(*card).Size().y);
  card->transform.SetLocalScale({fit, fit, 1});
}

void LessonSelectPanel::OnWeekSelectBtnClick(WeekInfo& week) {
  LKAnalytics::LogChooseLessonNavigator(week.id);
  Hide();
  onChosen(week);
}

}  // namespace Inkleaf
