#pragma once

#include "content/catalogue/CourseInfo.h"
#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Text.h"

namespace Inkleaf {

/// A handle that is dragged along its parent to select a week. It shows the week's name meanwhile.
class WeekSlider : public engine::Component, public engine::TakesDrags {
 public:
  engine::Ref<engine::SceneObject> textGroup;
  engine::Ref<engine::Text> text;

  void SetData(::LK::Core::SemesterInfo& semester, engine::Callback<int> onWeekSliderIndexChange);
  void UpdateWeekIndex(int index);

  void OnDragBegun(const engine::Pointer& pointer) override;
  void OnDragged(const engine::Pointer& pointer) override;
  void OnDragEnded(const engine::Pointer& pointer) override;

 private:
  engine::Ref<::LK::Core::SemesterInfo> semesterInfo;
  engine::Callback<int> onChange;
  float weekWidth = 0;  // 0 for a single week
  float grip = 0;       // the distance from the finger to the handle
  int weekIndex = 0;
};
ENGINE_DESCRIBE(WeekSlider, (engine::Component), (textGroup, text))

}  // namespace Inkleaf
