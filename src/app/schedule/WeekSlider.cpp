#include "app/schedule/WeekSlider.h"

#include "engine/tween/Tween.h"
#include "engine/ui/Rectangle.h"
#include "lesson/language/CourseNames.h"

namespace Inkleaf {

using engine::Rectangle;

void WeekSlider::SetData(::LK::Core::SemesterInfo& semester, engine::Callback<int> onWeekSliderIndexChange) {
  semesterInfo = &semester;
  onChange = std::move(onWeekSliderIndexChange);
  const auto steps = static_cast<float>(std::ssize(semester.weekList) - 1);
  weekWidth = steps > 0 ? Rectangle::Of(*this).Outer()->Size().x / steps : 0;
}

void WeekSlider::UpdateWeekIndex(int index) {
  weekIndex = index;
  Rectangle::Of(*this).SetOffset({weekWidth * static_cast<float>(index), 0});
  text->SetText(CommonUtils::GetWeekIndexName(semesterInfo->weekList.at(index)));
}

void WeekSlider::OnDragBegun(const engine::Pointer& pointer) {
  const Rectangle& own = Rectangle::Of(*this);
  grip = own.Offset().x - pointer.In(*own.Outer()).x;
  engine::Tween::Fade(*textGroup, 1, 0.3);
}

void WeekSlider::OnDragged(const engine::Pointer& pointer) {
  if (weekWidth <= 0) return;
  const Rectangle& track = *Rectangle::Of(*this).Outer();
  const auto index =
      static_cast<int>(std::lrint(std::clamp(grip + pointer.In(track).x, 0.f, track.Size().x) / weekWidth));
  if (index == weekIndex) return;
  UpdateWeekIndex(index);
  onChange(index);
}

void WeekSlider::OnDragEnded(const engine::Pointer&) { engine::Tween::Fade(*textGroup, 0, 0.3); }

}  // namespace Inkleaf
