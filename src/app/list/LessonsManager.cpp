#include "app/list/LessonsManager.h"

#include "analytics/LKAnalytics.h"
#include "app/tasks/TaskRoad.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKGameUnlocker.h"
#include "content/progress/LKProgressDataManager.h"
#include "sound/GeneralUISoundPlayer.h"
#include "wechat/LKWeChatServices.h"

namespace Inkleaf {

using namespace ::LK::Core;

namespace {

constexpr int kSeed = 3, kYoungTree = 0;  // the semesters in which a child begins, by age
constexpr const char* kOpenToAll[] = {"S01W20C1", "L03W00C1"};

/// Returns whether to show the teacher's WeChat code: the child is in the first week of a semester in which children
/// begin.
bool ShouldShowWechatForCurrentLessonLocation() {
  const CourseInfo* course = LKGameUnlocker::GetCourseInfoById(LKGameUnlocker::TargetCourseId());
  if (!course || course->parentWeekInfo->indexInSemester() != 0) return false;
  const int semester = course->parentWeekInfo->parentSemesterInfo->index;
  return semester == kYoungTree || semester == kSeed;
}

int FirstSemester() { return LKGlobalHelper::TargetAgeLevel() == LKGlobalHelper::AgeLevel::L5 ? kYoungTree : kSeed; }

}  // namespace

void SemesterButton::ToggleSelected(bool selected) {
  Object().Need<engine::Image>().SetPicture(selected ? selectedBackground : normalBackground);
  text->color = selected ? selectedText : normalText;
}

void WeekButton::ToggleSelected(bool selected) {
  text->size = selected ? 90 : 80;
  text->bold = selected;
  text->color = selected ? selectedText : normalText;
}

void LessonsManager::Initialize() {
  for (SemesterButton* button : Object().GetAllBelow<SemesterButton>(engine::Include::Inactive)) {
    semesterButtons.emplace_back(button);
    button->Object().Need<engine::Button>().onClick.Add(
        this, [this, index = button->semesterIndex] { OnSemesterButtonClick(index, true); });
  }
  for (WeekButton* button : Object().GetAllBelow<WeekButton>(engine::Include::Inactive)) {
    weekButtons.emplace_back(button);
    button->Object().Need<engine::Button>().onClick.Add(
        this, [this, index = button->weekIndex] { OnWeekButtonClick(index); });
  }
  coursePage->OnCourseButtonPressed.Add(this, &LessonsManager::OnCourseButtonClick);
  FollowChild(*this);
  ProgressEvents::Get().onLateResultsArrived.Add(this, &LessonsManager::DownloadProgress);
  RefreshLessonsPage(true);
}

void LessonsManager::RefreshChild() {
  ResetLessonsPage();
  RefreshLessonsPage(true);
}

// The selected semester and week.

WeekInfo* LessonsManager::FindWeek(int number) const {
  auto& weeks = LKDataManager::Instance().GetSemesterInfo(currentSemesterIndex).weekList;
  const auto found = std::ranges::find(weeks, number, &WeekInfo::index);
  return found == weeks.end() ? nullptr : &*found;
}

void LessonsManager::ResetLessonsPage() {
  currentSemesterIndex = -1;
  pageIndex = kFirstWeeks;
  UpdateCurrentSelectedSemester(kYoungTree);
}

void LessonsManager::InitializeSemesterButton() {
  if (std::exchange(semesterButtonInitialized, true)) return;
  for (const auto& button : semesterButtons) button->Object().SetActive(true);
  ShowLatestLearningPosition();
}

void LessonsManager::ShowLatestLearningPosition() {
  needUpdateToLatestWeek = false;
  pageIndex = kFirstWeeks;
  engine::Ref<CourseInfo> course = std::exchange(targetCourse, nullptr);
  if (!course) {
    course = LKGameUnlocker::GetCourseInfoById(LKGameUnlocker::TargetCourseId());
    LKGameUnlocker::SetTargetCourseId({});
  }
  if (course) return Show(*course->parentWeekInfo);
  pageIndex[FirstSemester()] = 0;
  UpdateCurrentSelectedSemester(FirstSemester());
}

void LessonsManager::Show(const WeekInfo& week) {
  const int semester = week.parentSemesterInfo->index;
  pageIndex.at(semester) = week.index;
  UpdateCurrentSelectedSemester(semester);
}

void LessonsManager::RefreshCourseLocation(CourseInfo& courseInfo) {
  if (needUpdateToLatestWeek) {
    targetCourse = &courseInfo;
  } else {
    Show(*courseInfo.parentWeekInfo);
  }
}

void LessonsManager::GoToSelectedAgeLevel() { OnSemesterButtonClick(FirstSemester(), false); }

void LessonsManager::UpdateCurrentSelectedSemester(int index) {
  currentSemesterIndex = index;
  LKDataManager::Instance().currentSemesterInfo = &LKDataManager::Instance().GetSemesterInfo(index);
  for (const auto& button : semesterButtons) button->ToggleSelected(button->semesterIndex == index);
  UpdateWeekButtons();
}

void LessonsManager::UpdateWeekButtons() {
  for (const auto& button : weekButtons) button->Object().SetActive(FindWeek(button->weekIndex) != nullptr);

  // Scrolls so that the selected week is the third visible button, if there are enough buttons before and after it.
  const float width = engine::Rectangle::Of(*weekButtons.at(0)).Size().x;
  const int before = pageIndex[currentSemesterIndex] - kFirstWeeks[currentSemesterIndex] - 2;
  const float end = engine::Rectangle::Of(*weekButtonsScrollRect).Size().x - weekButtonsScrollRect->content->Size().x;
  weekButtonsScrollRect->Stop();
  weekButtonsScrollRect->content->SetOffset(
      {std::clamp(-static_cast<float>(before) * width, std::min(end, 0.f), 0.f), 0});
  ShowSelectedWeek();
}

void LessonsManager::ShowSelectedWeek() {
  const int number = pageIndex[currentSemesterIndex];
  for (const auto& button : weekButtons) button->ToggleSelected(button->weekIndex == number);
  if (WeekInfo* week = FindWeek(number)) coursePage->UpdateVisual(*week, true);
}

// Taps.

void LessonsManager::OnSemesterButtonClick(int index, bool playSound) {
  if (index == currentSemesterIndex) return;
  UpdateCurrentSelectedSemester(index);
  if (playSound) GeneralUISoundPlayer::Instance().PlayUISound("LK_SFX_Click01", true);
  LKAnalytics::LogLessonTapButton("ChapterChange");
}

void LessonsManager::OnWeekButtonClick(int index) {
  if (std::exchange(pageIndex[currentSemesterIndex], index) != index) ShowSelectedWeek();
}

void LessonsManager::OnCourseButtonClick(CourseInfo& courseInfo) {
  LKAnalytics::LogLessonTapButton("LessonItem-" + courseInfo.courseName);
  LKAnalytics::ClickLessonButton(courseInfo.id);
  if (LKGeneralPopup::IsPopupShowing()) return;
  LKLogger::Log("On Lesson Item Click " + courseInfo.courseName + " " + courseInfo.id);
  LKAnalytics::LogLessonTapButton("LessonButton");
  if (TaskRoad::MustSignIn() && std::ranges::find(kOpenToAll, courseInfo.id) == std::end(kOpenToAll)) {
    return TaskRoad::AskToSignIn();
  }
  OnLessonContentPrepared(true, courseInfo);
}

void LessonsManager::OnLessonContentPrepared(bool success, CourseInfo& courseInfo) {
  if (!success) return LKLogger::LogError("Downlod failed.");
  OnLessonButtonPressed(courseInfo);
}

// The child's progress.

void LessonsManager::RefreshLessonsPage(bool needUpdateToLatestState) {
  LKLogger::Log(std::string("Refresh Lessons Page: ") + (needUpdateToLatestState ? "True" : "False"));
  needUpdateToLatestWeek = needUpdateToLatestState;
  if (needUpdateToLatestState) {
    semesterButtonInitialized = false;
    ShowLatestLearningPosition();
  } else {
    ShowSelectedWeek();
  }
  progressRequest.Begin();
}

void LessonsManager::DownloadProgress() {
  LKGameUnlocker::UpdateKidProgressData(Bind(this, [this](bool success) {
    progressRequest.Ended(success);
    if (!Object().IsActiveInScene()) return;
    LKWeChatTeacherUtils::TryToShowWeChatTeacherQRCodeForFirstTimeLogin(ShouldShowWechatForCurrentLessonLocation());
    if (success) ShowSelectedWeek();
  }));
}

}  // namespace Inkleaf
