#include "app/list/WeekManager.h"

#include "account/family/ZMAccountManager.h"
#include "analytics/LKAnalytics.h"
#include "content/progress/LKGameUnlocker.h"
#include "content/settings/LKRemoteConfigManager.h"
#include "lesson/language/CourseNames.h"

namespace Inkleaf {

using namespace ::LK::Core;
using CommonUtils::DayNames;

namespace {

// In units of the list, which is scaled to a third.
constexpr float kDayHeight = 765, kListHeight = 7000, kNoticeHeight = 220;

}  // namespace

void CourseItem::OnCreated() {
  Object().Need<engine::Button>().onClick.Add(this, [this] {
    if (currentCourseInfo) OnCourseButtonPressed(*currentCourseInfo);
  });
}

void CourseItem::UpdateVisual(CourseInfo& courseInfo) {
  currentCourseInfo = &courseInfo;
  if (courseInfo.index < std::ssize(DayNames)) courseIndex->SetText(DayNames[courseInfo.index]);
  courseName->SetText(courseInfo.courseName);
  SetIcon(courseInfo);
  courseMedal->SetActive(LKGameUnlocker::GetCourseStar(courseInfo) >= courseInfo.medalStars());
  learnedSign->SetActive(LKGameUnlocker::IsCourseFinished(courseInfo));
}

void CourseItem::SetIcon(const CourseInfo& courseInfo) {
  const WeekInfo& week = *courseInfo.parentWeekInfo;
  if (week.indexInSemester() <= week.parentSemesterInfo->WeekCanBeUnlock) {
    courseIcon->Show(courseInfo.circleIconPath, true);
  } else if (courseInfo.index < std::ssize(courseDefaultIconList)) {
    courseIcon->Object().Need<engine::Image>().SetPicture(courseDefaultIconList[courseInfo.index]);
  }
}

void WeekManager::OnCreated() {
  for (const auto& item : courseItemList) {
    item->OnCourseButtonPressed.Add(this, [this](CourseInfo& course) { OnCourseButtonPressed(course); });
  }
}

std::string WeekManager::GetWeekIndexText(int index) {
  return index >= 0 && index <= 16 ? CommonUtils::GetWeekIndexName(index) : "";
}

void WeekManager::UpdateVisual(WeekInfo& weekInfo, bool needGoToLatest) {
  if (std::exchange(currentWeekInfo, &weekInfo) != &weekInfo) LKAnalytics::LogEnterCertainWeekPage(weekInfo.id);
  ShowAgeNotice();
  weekIndex->SetText(GetWeekIndexText(weekInfo.index));
  weekName->SetText(weekInfo.weekName);
  const std::size_t shown = std::min(courseItemList.size(), weekInfo.courseList.size());
  for (std::size_t i = 0; i < courseItemList.size(); ++i) {
    courseItemList[i]->Object().SetActive(i < shown);  // hides the rest, which would still show another week's days
    if (i < shown) courseItemList[i]->UpdateVisual(weekInfo.courseList[i]);
  }
  if (needGoToLatest) {
    const auto& days = weekInfo.courseList;
    const auto next = std::ranges::find_if_not(days, LKGameUnlocker::IsCourseFinished);
    UpdateScrollRectContentPosition(next == days.end() ? 0 : static_cast<int>(next - days.begin()));
  }
  GuideToFirstCourse();
}

void WeekManager::ShowAgeNotice() {
  const std::string& semester = currentWeekInfo->parentSemesterInfo->id;
  const char* age = semester == "L03" ? "4岁及以下" : semester == "S01" ? "5岁及以上" : nullptr;
  const bool isShown =
      age && currentWeekInfo->index == 0 &&
      LKRemoteConfigManager::Instance().GetCurrentDeviceTestGroupType() == LKDeviceTestGroupType::Group1;
  if (isShown) ageNoticeText->SetText(fmt::format("为 <color=#576488><b>{}</b></color> 小朋友定制体验", age));
  ageNotice->SetActive(isShown);
  coursePage->SetOffset({0, isShown ? -kNoticeHeight : 0});
}

void WeekManager::UpdateScrollRectContentPosition(int courseItemIndex) {
  scrollRect->Stop();
  scrollRect->content->SetHeight(kListHeight);
  const float view = engine::Rectangle::Of(*scrollRect).Size().y;
  const float end = static_cast<float>(courseItemIndex + 1) * kDayHeight - coursePage->Offset().y + 100;
  scrollRect->content->SetOffset({0, std::max(0.f, end - view)});
}

void WeekManager::GuideToFirstCourse() {
  const std::string& semester = currentWeekInfo->parentSemesterInfo->id;
  const bool isNew = currentWeekInfo->index == 0 && (semester == "S01" || semester == "L03") &&
                     !ZM::Account::ZMAccountManager::Instance().IsUserLoggedIn() &&
                     !LKGameUnlocker::IsCourseFinished(currentWeekInfo->courseList.at(0));
  mask->SetActive(isNew);
  courseItemList.at(0)->ToggleHandPointing(isNew);
  if (isNew) UpdateScrollRectContentPosition(0);  // so that the pointing hand is visible
}

void WeekManager::OnWeekButtonClick() { LKAnalytics::LogLessonTapButton("WeekItem-" + currentWeekInfo->weekName); }

}  // namespace Inkleaf
