#include "app/report/LKReportManager.h"
#include "app/report/ReportPage.h"
#include "engine/fields/RegisterClass.h"

void RegisterReport() {
  using namespace Inkleaf;
  engine::RegisterClasses<ReportPageMedalItem, ReportPageImprovementSliderItem, ReportPageImprovementTextItem,
                          DailyGotItem, WeeklyGotItem, ReportPageVoiceItem, ReportPage, LearningReportManager,
                          LKReportManager>();
}
