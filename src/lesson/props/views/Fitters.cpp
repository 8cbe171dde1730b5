#include "lesson/props/views/Fitters.h"

#include <cmath>

namespace Inkleaf {

using engine::Image;
using engine::Rectangle;

void RoundRectFitter::OnEnabled() {
  if (recordRect == glm::vec2(0)) return RecordCurrent();
  UpdateRect();
}

void RoundRectFitter::UpdateRect() {
  const glm::vec2 now = Rectangle::Of(*this).Size();
  if (now.x <= 0 || now.y <= 0 || recordRect == glm::vec2(0)) return;
  const glm::vec2 change = recordRect / now;
  const float scale = glm::mix(change.x, change.y, matchWidthOrHeight);
  Object().Need<Image>().sliceScale = 1 / (scale * recordPixelsPerUnitMultiplier);
}

void RoundRectFitter::RecordCurrent() {
  recordRect = Rectangle::Of(*this).Size();
  recordPixelsPerUnitMultiplier = 1 / Object().Need<Image>().sliceScale;
}

void RoundRectFitter::SetAsHorizontalScaled() {
  recordRect = Rectangle::Of(*this).Size();
  const Image& image = Object().Need<Image>();
  if (image.picture) recordPixelsPerUnitMultiplier = image.picture->size.y / recordRect.y;
  matchWidthOrHeight = 1;
  UpdateRect();
}

void AutoResizeText::RefreshFontSize() {
  if (fontRatio > 0) size = std::floor(Rectangle::Of(*this).Size().y / fontRatio);
}
void AutoResizeText::RecordRatio() { fontRatio = Rectangle::Of(*this).Size().y / size; }

void FitContentSize::OnFrame() {
  constexpr float kMargin = 500;
  if (fit) Rectangle::Of(*this).SetWidth(Rectangle::Of(*fit).Size().x + kMargin);
}

}  // namespace Inkleaf
