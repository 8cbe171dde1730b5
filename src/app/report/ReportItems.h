#pragma once

#include "app/tasks/RemoteIcon.h"
#include "content/catalogue/CourseInfo.h"
#include "content/progress/ProgressRecords.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A number on a lantern, of two digits at most: a count, seconds, or from 100 seconds on minutes.
class ReportPageMedalItem : public engine::Component {
 public:
  engine::Ref<engine::Text> number, unit;

  void UpdateVisual(int value, bool isTime);
};
ENGINE_DESCRIBE(ReportPageMedalItem, (engine::Component), (number, unit))

/// The progress of an ability, with a value like "3/4".
class ReportPageImprovementSliderItem : public engine::Component {
 public:
  engine::Ref<engine::Text> title, progress;
  engine::Ref<engine::Slider> slider;

  void UpdateVisual(const ::LK::Core::LKReportDicData& data);
};
ENGINE_DESCRIBE(ReportPageImprovementSliderItem, (engine::Component), (title, progress, slider))

class ReportPageImprovementTextItem : public engine::Component {
 public:
  engine::Ref<engine::Text> title, content;

  void UpdateVisual(const ::LK::Core::LKReportDicData& data);
};
ENGINE_DESCRIBE(ReportPageImprovementTextItem, (engine::Component), (title, content))

/// A word that was learnt. Text in brackets is shown in orange.
class DailyGotItem : public engine::Component {
 public:
  engine::Ref<engine::Text> text;

  void UpdateVisual(std::string learnt);
};
ENGINE_DESCRIBE(DailyGotItem, (engine::Component), (text))

/// A day in the report of its week.
class WeeklyGotItem : public engine::Component {
 public:
  engine::Ref<RemoteIcon> icon;
  engine::Ref<engine::Text> courseName;

  void UpdateVisual(const ::LK::Core::CourseInfo& courseInfo);
};
ENGINE_DESCRIBE(WeeklyGotItem, (engine::Component), (icon, courseName))

}  // namespace Inkleaf
