#pragma once

#include "app/report/ReportItems.h"
#include "app/report/ReportPageVoiceItem.h"
#include "engine/sound/AudioSource.h"

namespace Inkleaf {

/// The report of the current day, or of the whole week if the day is the week's last.
class ReportPage : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> content, loading;  // only one of them is active
  engine::Ref<engine::Text> kidTitle, courseTitle, improvementTitle;
  engine::Ref<ReportPageMedalItem> learningTime, exercises, speakingTime;
  // Each has a fixed number of items, and further entries aren't shown.
  engine::Ref<engine::SceneObject> dailyGotPanel, weeklyGotPanel, improvementSliders;
  engine::Ref<engine::SceneObject> weeklyWords;                  // gets a card for each word
  engine::Ref<engine::SceneObject> voiceItemParent, voiceItems;  // the second gets an item for each recording
  engine::Ref<ReportPageImprovementTextItem> improvementTextItem;
  std::vector<engine::Ref<engine::Image>> frameList;
  engine::Asset<engine::VectorPicture> dailyFrame, weeklyFrame;

  // For guests: see MakeLocalReport.
  ::LK::Core::LKReportData trailCourseConfig;
  std::vector<std::string> voiceIdList{"S01W20C1T03E00", "S01W20C1T03E01", "S01W20C1T03E02", "S01W20C1T04E00",
                                       "S01W20C1T04E01"};

  void Open();
  void UpdateVisual(const ::LK::Core::LKReportData& report);

  void OnDestroyed() override;

 private:
  void Download();
  void OnDataArrived(bool successed, const std::shared_ptr<::LK::Core::LKReportData>& reportData);
  void UpdateDailyVisual(const ::LK::Core::LKReportData& report);
  void UpdateWeeklyVisual(const ::LK::Core::LKReportData& report);
  void OnVoiceItemClick(const std::shared_ptr<engine::AudioClip>& clip);
};
ENGINE_DESCRIBE(ReportPage, (engine::Component),
                (content, loading, kidTitle, courseTitle, improvementTitle, learningTime, exercises, speakingTime,
                 voiceItemParent, voiceItems, dailyGotPanel, weeklyGotPanel, improvementSliders, weeklyWords,
                 improvementTextItem, frameList, dailyFrame, weeklyFrame, trailCourseConfig, voiceIdList))

}  // namespace Inkleaf
