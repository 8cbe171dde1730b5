#include "app/report/ReportPage.h"

#include "analytics/LKAnalytics.h"
#include "app/report/LocalReport.h"
#include "common/log/LKLogger.h"
#include "content/catalogue/LKDataManager.h"
#include "content/progress/LKProgressDataManager.h"
#include "engine/assets/Template.h"
#include "engine/scene/World.h"

namespace Inkleaf {

using namespace ::LK::Core;
using ZM::Account::ZMAccountManager;

namespace {

/// Fills the panel's items with the entries. Hides unused items, and ignores further entries.
template <class Item, class Entry>
void Fill(const engine::SceneObject& panel, const std::vector<Entry>& entries) {
  const std::vector<Item*> items = panel.GetAllBelow<Item>(engine::Include::Inactive);
  for (std::size_t i = 0; i < items.size(); ++i) {
    items[i]->Object().SetActive(i < entries.size());
    if (i < entries.size()) items[i]->UpdateVisual(entries[i]);
  }
}

}  // namespace

void ReportPage::Open() {
  LKAnalytics::LogTaskStart();
  if (ZMAccountManager::Instance().IsUserLoggedIn()) return Download();
  UpdateVisual(MakeLocalReport(*LKDataManager::Instance().currentCourseInfo, trailCourseConfig, voiceIdList));
}

void ReportPage::Download() {
  LKProgressDataManager::DownloadReportData(*LKDataManager::Instance().currentCourseInfo,
                                            Bind(this, &ReportPage::OnDataArrived));
}

void ReportPage::OnDataArrived(bool successed, const std::shared_ptr<LKReportData>& reportData) {
  if (successed) return UpdateVisual(*reportData);
  LKLogger::LogError("Get report data failed!");
  CallAfter(1, Bind(this, &ReportPage::Download));
}

void ReportPage::UpdateVisual(const LKReportData& report) {
  loading->SetActive(false);
  content->SetActive(true);
  const ZMAccountManager& account = ZMAccountManager::Instance();
  kidTitle->SetText(account.IsUserLoggedIn() ? account.CurrentKidProfileData().name + "的学有所得" : "学有所得");
  courseTitle->SetText(report.title);
  learningTime->UpdateVisual(report.totalTime, true);
  exercises->UpdateVisual(report.numOfExercises, false);
  speakingTime->UpdateVisual(report.voiceTime, true);

  voiceItemParent->SetActive(!report.exercises.empty());
  for (const LKReportExerciseData& exercise : report.exercises) {
    auto& item = engine::Make<ReportPageVoiceItem>("report/VoiceItem", voiceItems.Get());
    item.OnVoiceMessagePressed = Bind(this, &ReportPage::OnVoiceItemClick);
    item.UpdateVisual(exercise);
  }

  const bool isWeek = report.isWeekReport;
  for (const auto& frame : frameList) frame->SetPicture(isWeek ? weeklyFrame : dailyFrame);
  dailyGotPanel->SetActive(!isWeek);
  improvementTextItem->Object().SetActive(!isWeek);
  weeklyGotPanel->SetActive(isWeek);
  improvementSliders->SetActive(isWeek);
  if (isWeek) {
    UpdateWeeklyVisual(report);
  } else {
    UpdateDailyVisual(report);
  }
}

void ReportPage::UpdateDailyVisual(const LKReportData& report) {
  improvementTitle->SetText("能力提升");
  Fill<DailyGotItem>(*dailyGotPanel, report.todayLearnt);
  improvementTextItem->UpdateVisual(report.ability);
}

void ReportPage::UpdateWeeklyVisual(const LKReportData& report) {
  improvementTitle->SetText("上下求索");
  Fill<WeeklyGotItem>(*weeklyGotPanel, LKDataManager::Instance().currentCourseInfo->parentWeekInfo->courseList);
  for (const std::string& word : report.weekLearnt) {
    engine::Make<DailyGotItem>("report/GotItem", weeklyWords.Get()).UpdateVisual(word);
  }
  Fill<ReportPageImprovementSliderItem>(*improvementSliders, report.progress);
}

void ReportPage::OnVoiceItemClick(const std::shared_ptr<engine::AudioClip>& clip) {
  auto& source = Object().Need<engine::AudioSource>();
  source.Stop();
  source.clip = clip;
  source.Play();
}

void ReportPage::OnDestroyed() {
  if (engine::World::IsRunning()) LKAnalytics::LogTaskEnd();
}

}  // namespace Inkleaf
