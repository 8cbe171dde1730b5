#include "app/report/ReportItems.h"

#include "common/log/LKLogger.h"

#include <boost/algorithm/string/replace.hpp>

#include <sstream>

namespace Inkleaf {

void ReportPageMedalItem::UpdateVisual(int value, bool isTime) {
  const bool inMinutes = isTime && value >= 100;
  number->SetText(std::to_string(std::min(inMinutes ? (value - 1) / 60 + 1 : value, 99)));
  unit->SetText(inMinutes ? "分钟" : isTime ? "秒钟" : "个");
}

void ReportPageImprovementSliderItem::UpdateVisual(const ::LK::Core::LKReportDicData& data) {
  title->SetText(data.key);
  progress->SetText(data.value);
  std::istringstream text(data.value);
  float reached = 0;
  char slash = 0;
  int most = 0;
  const bool isRead = text >> reached >> slash >> most && slash == '/';
  if (!isRead) LKLogger::LogError("Expected a progress like 3/4 in the report, but got " + data.value);
  slider->SetValue(isRead && most != 0 ? reached / static_cast<float>(most) : 0);
}

void ReportPageImprovementTextItem::UpdateVisual(const ::LK::Core::LKReportDicData& data) {
  title->SetText(data.key);
  content->SetText(data.value);
}

void DailyGotItem::UpdateVisual(std::string learnt) {
  boost::replace_all(learnt, "[", "<color=#ff9700>");
  boost::replace_all(learnt, "]", "</color>");
  text->SetText(std::move(learnt));
}

void WeeklyGotItem::UpdateVisual(const ::LK::Core::CourseInfo& courseInfo) {
  icon->Show(courseInfo.circleIconPath, true);
  courseName->SetText(courseInfo.courseName);
}

}  // namespace Inkleaf
