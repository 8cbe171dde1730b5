#include "app/RegisterApp.h"
#include "app/report/LKReportManager.h"
#include "app/report/ReportPage.h"
#include "engine/fields/RegisterClass.h"

namespace Inkleaf {

void RegisterReport() {
  engine::RegisterClasses<ReportPageMedalItem, ReportPageImprovementSliderItem, ReportPageImprovementTextItem,
                          DailyGotItem, WeeklyGotItem, ReportPageVoiceItem, ReportPage, LearningReportManager,
                          LKReportManager>();
}

}  // namespace Inkleaf
