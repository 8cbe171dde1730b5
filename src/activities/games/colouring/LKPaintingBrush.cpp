#include "activities/games/colouring/LKPaintingBrush.h"

#include "engine/scene/Time.h"
#include "engine/ui/Rectangle.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf::Activity::PaintingActivity {

using engine::Rectangle;
using engine::Time;
using ZM::LK::Core::ActivitySoundManager;

constexpr float kMaxDrawingSoundTime = 0.2f;

void LKPaintingBrush::Initialize(engine::Callback<CompEvent> handle) {
  ActivityChildComponent::Initialize(std::move(handle));
  originIndicatorPos = Rectangle::Of(*drawIndicator).Offset();
  originIndicatorRotation = drawIndicator->transform.LocalAngles().z;
  SetInkValue(maxInkValue);
  RefreshColor();
}

void LKPaintingBrush::RefreshColor() {
  for (const auto& part : colorSvgList) part->SetTint(paintingColor);
  paintProperties->SetCustomColor(true, paintingColor);
}

void LKPaintingBrush::SetSelected(bool selected) {
  if (!selected) PutBack();
  if (selectIcon) selectIcon->SetActive(selected);
}

glm::vec2 LKPaintingBrush::IndicatorDeltaPos() const {
  return holdPosition ? drawIndicator->transform.Position() - holdPosition->transform.Position() : glm::vec3(0);
}

void LKPaintingBrush::SetIndicatorPos(glm::vec2 touchPosition, float rotationDelta) {
  drawIndicator->transform.SetAngles({0, 0, originIndicatorRotation + rotationDelta});
  drawIndicator->transform.SetPosition({touchPosition + IndicatorDeltaPos(), 0});
}

void LKPaintingBrush::ResetIndicator() {
  Rectangle::Of(*drawIndicator).SetOffset(originIndicatorPos);
  drawIndicator->transform.SetLocalAngles({0, 0, originIndicatorRotation});
}

void LKPaintingBrush::PutBack() {
  ResetIndicator();
  StopPaintingSound();
}

void LKPaintingBrush::PlayDrawingEffect(const ZMTouch& touch) {
  if (touch.deltaPosition != glm::vec2(0)) return PlayPaintingSound();
  drawingSoundTime -= Time::Delta();
  if (drawingSoundTime <= 0) StopPaintingSound();
}

void LKPaintingBrush::PlayPaintingSound() {
  drawingSoundTime = kMaxDrawingSoundTime;
  if (paintingSound && !ActivitySoundManager::IsSoundPlaying(paintingSound->name)) {
    ActivitySoundManager::Play(paintingSound);
  }
}

void LKPaintingBrush::StopPaintingSound() {
  if (paintingSound) ActivitySoundManager::StopSound(paintingSound->name);
}

void LKPaintingBrush::ConsumeInk() {
  if (IsInkUseUp()) return;
  SetInkValue(inkValue - Time::Delta() * inkUseSpeed);
  if (IsInkUseUp()) inkUseUpCallback(*this);
}

void LKPaintingBrush::SetInkValue(float value) {
  inkValue = value;
  if (inkSlider) inkSlider->SetPart(value / maxInkValue);
}

}  // namespace Inkleaf::Activity::PaintingActivity
