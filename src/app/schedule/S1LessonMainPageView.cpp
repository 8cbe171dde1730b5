#include "app/schedule/S1LessonMainPageView.h"

#include "account/family/ZMAccountManager.h"
#include "analytics/LKAnalytics.h"
#include "app/mycentre/MyCenterMainPageController.h"
#include "app/navigation/LKNavigationController.h"
#include "app/start/GlobalManager.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKGameUnlocker.h"
#include "framework/ZMBase.h"
#include "lesson/language/CourseNames.h"
#include "sound/GeneralUISoundPlayer.h"
#include "wechat/referral/ZMReferral2.h"

namespace Inkleaf {

using namespace ::LK::Core;
using ZM::Base::ZMBase;

namespace {

constexpr auto kMusic = "古风轻快BGM_课程列表页面";

bool IsReviewMode() { return ZMBase::Instance().RuntimeCoreData().gameInformationData.reviewMode; }

}  // namespace

void S1LessonMainPageView::InitView() {
  auto& semesters = LKDataManager::Instance().semesterList;
  for (const int place : CommonUtils::SemesterShowOrder) {
    if (place < std::ssize(semesters) && !semesters[place].weekList.empty())
      semesterShowOrder.emplace_back(&semesters[place]);
  }
  weekList->onWeekChanged.Add(this, &S1LessonMainPageView::RefreshByWeekChange);
  lessonSelectPanel->InitView(semesterShowOrder, IsReviewMode(), Bind(this, &S1LessonMainPageView::GoToWeek));

  const auto hasWeeks = [](const SemesterInfo& one) { return !one.weekList.empty(); };
  auto first = std::ranges::find_if(semesters, [&](const auto& one) { return one.id == "L03" && hasWeeks(one); });
  if (first == semesters.end()) first = std::ranges::find_if(semesters, hasWeeks);
  if (first != semesters.end()) {
    ShowWeek(first->weekList.front());
  } else {
    engine::log::Error("S1LessonMainPageView: the catalogue has no weeks");
    semesterBtnText->Object().Parent()->SetActive(false);  // this button opens the list of weeks
  }
  RefreshViewOnDataChange(nullptr);
  ZMReferral2::Instance().OnReferralEnabled.Add(this, &S1LessonMainPageView::RefreshRecommendBtn);
  ZM::Account::ZMAccountManager::Instance().OnUserLoginStateChanged.Add(this,
                                                                        &S1LessonMainPageView::RefreshRecommendBtn);
}

void S1LessonMainPageView::Open() {
  ZM::LK::Core::GeneralSoundPlayer::StopSound(GlobalManager::generalBGM);
  GeneralUISoundPlayer::Instance().PlayUISound(kMusic, true);
}
void S1LessonMainPageView::Close() { GeneralUISoundPlayer::Instance().StopUISound(kMusic); }

void S1LessonMainPageView::RefreshViewOnDataChange(CourseInfo* scaleUpCourseInfo) {
  weekList->ShowProgress(scaleUpCourseInfo);
  int stars = 0;
  for (const ResponseCourseStarInfo& day : LKGameUnlocker::CourseStarInfoList()) stars += day.numOfStars;
  starCount->SetText(std::to_string(stars));
  RefreshRecommendBtn();
}

void S1LessonMainPageView::ShowToday() {
  const CourseInfo* day = weekList->Today();
  if (day && day->parentWeekInfo != &weekList->CurrentWeek()) ShowWeek(*day->parentWeekInfo);
}

void S1LessonMainPageView::RefreshRecommendBtn() {
  recommendBtn->SetActive(ZMReferral2::Instance().IsReferralEnabled() && !IsReviewMode() &&
                          ZM::Account::ZMAccountManager::Instance().GetAccountType() ==
                              ZM::Account::ZMAccountData::PhoneNumber);
}

void S1LessonMainPageView::ShowWeek(WeekInfo& week) {
  weekNames.clear();
  for (const WeekInfo& one : week.parentSemesterInfo->weekList) weekNames.push_back(CommonUtils::GetWeekIndexName(one));
  weekList->JumpToWeek(week);
  semesterPicture->SetPicture(lessonSelectPanel->PictureOf(*week.parentSemesterInfo));
  if (const SemesterInfo* previous = Neighbour(-1)) previousSemesterBtnText->SetText(previous->showName);
  if (const SemesterInfo* next = Neighbour(1)) nextSemesterBtnText->SetText(next->showName);
}

void S1LessonMainPageView::RefreshByWeekChange() {
  const WeekInfo& week = weekList->CurrentWeek();
  const SemesterInfo& semester = *week.parentSemesterInfo;
  const bool isFirst = &week == &semester.weekList.front(), isLast = &week == &semester.weekList.back();
  previousSemesterBtn->SetActive(isFirst && Neighbour(-1));
  nextSemesterBtn->SetActive(isLast && Neighbour(1));
  infoPanelL3W0->SetActive(isFirst && semester.id == "L03");
  infoPanelL5W0->SetActive(isFirst && semester.id == "S01");
  const std::string& weekName = weekNames.at(week.indexInSemester());
  semesterBtnText->text.assign(semester.showName).append("·").append(weekName);
  bottomScroller->text->text = weekName;
}

SemesterInfo* S1LessonMainPageView::Neighbour(int step) const {
  const auto shown = std::ranges::find(semesterShowOrder, weekList->CurrentWeek().parentSemesterInfo);
  const auto place = shown - semesterShowOrder.begin() + step;
  return place >= 0 && place < std::ssize(semesterShowOrder) ? semesterShowOrder[place].Get() : nullptr;
}

void S1LessonMainPageView::GoToWeek(WeekInfo& week) {
  clickBlocker->SetActive(true);
  const engine::Callback<> arrived = Bind(this, [this] { clickBlocker->SetActive(false); });
  if (week.parentSemesterInfo == weekList->CurrentWeek().parentSemesterInfo)
    return weekList->PlayScrollToWeek(week, arrived);
  curtainList->PlayCurtainInOut(Bind(this, [this, to = engine::Ref(&week)] { ShowWeek(*to); }), arrived);
}

void S1LessonMainPageView::OnSemesterNaviBtnClick(bool isNext) {
  SemesterInfo* semester = Neighbour(isNext ? 1 : -1);
  if (!semester) return;
  LKAnalytics::LogClickLevelswtich(isNext, semester->showName);
  GoToWeek(isNext ? semester->weekList.front() : semester->weekList.back());
}

void S1LessonMainPageView::OnSemesterBtnClick() {
  LKAnalytics::LogActionOpenLessonNavigator();
  lessonSelectPanel->Show(weekList->CurrentWeek());
}

void S1LessonMainPageView::OnRecommendBtnClick() {
  LKAnalytics::ClickButtonsHomePage("推荐有礼");
  if (!ZMBase::IsOnScreen()) ZMReferral2::Instance().OpenReferralPage("MainPage");
}

void S1LessonMainPageView::OnMyCenterBtnClick() {
  LKNavigationController::Instance()->ChangeMainPage<MyCenterMainPageController>(true);
}

}  // namespace Inkleaf
