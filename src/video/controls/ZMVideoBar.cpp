/*
 * Shows a film's position in several kinds of bar and turns the user's drags into events. The
 * scroll bar and the slider share Follow, which connects their control's events to OnDragStart,
 * OnDrag and OnDragEnd.
 */
#include "video/controls/ZMVideoBar.h"

#include "engine/ui/Image.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/Slider.h"

namespace Inkleaf {

using engine::Rectangle;
using engine::ScrollBar;
using engine::Slider;

void ZMVideoProgressBar::UpdateCurrentTime(float part) { Object().Need<engine::Image>().SetFill(part); }

// Must run before the first UpdateCurrentTime, which relies on the size measured here. The pivot
// fixes the left end, or the lower end of a vertical bar, so that the bar grows from there.
void ZMVideoRoundedProgressBar::Initialize() {
  Rectangle& bar = Rectangle::Of(*this);
  const glm::vec2 size = bar.Size();
  horizontal = size.x > size.y;
  minSize = std::min(size.x, size.y), maxSize = std::max(size.x, size.y);
  bar.SetPivot(horizontal ? glm::vec2(0, 0.5f) : glm::vec2(0.5f, 0));
}

void ZMVideoRoundedProgressBar::UpdateCurrentTime(float part) {
  // For a bar of 200 by 10, half the film gives 100, but 0.02 would give 4 and is raised to 10.
  const float length = std::max(minSize, maxSize * part);
  Rectangle::Of(*this).SetSize({horizontal ? length : minSize, horizontal ? minSize : length});
}

template <class Control>
void ZMVideoDraggedBar::Follow(Control& control) {
  control.onBegun.Add(this, [this, &control] {
    dragged = true;
    OnDragStart(lastScrollValue = control.value);
  });
  control.onChanged.Add(this, [this](float value) {
    // The last value is replaced even if nothing is reported, so the distance is between
    // neighbouring changes. With the limit 0.05, a jump from 0.2 to 0.6 is held back, but a
    // following move to 0.62 is reported.
    const float distance = std::abs(value - std::exchange(lastScrollValue, value));
    if (dragged && distance < maxDistanceToUpdateVideoSeek) OnDrag(value);
  });
  control.onEnded.Add(this, [this, &control] {
    if (std::exchange(dragged, false)) OnDragEnd(control.value);
  });
}

void ZMVideoScrollBar::Initialize() { Follow(Object().Need<ScrollBar>()); }
void ZMVideoScrollBar::SetEnable(bool on) { Object().Need<ScrollBar>().SetInteractable(on); }
void ZMVideoScrollBar::UpdateCurrentTime(float part) { Object().Need<ScrollBar>().SetValue(part); }

void ZMVideoSlider::Initialize() { Follow(Object().Need<Slider>()); }
void ZMVideoSlider::SetEnable(bool on) { Object().Need<Slider>().SetInteractable(on); }
void ZMVideoSlider::UpdateCurrentTime(float part) {
  // While the user drags, playback must not pull the handle away.
  if (!IsDragged()) Object().Need<Slider>().SetValue(part);
}

}  // namespace Inkleaf
