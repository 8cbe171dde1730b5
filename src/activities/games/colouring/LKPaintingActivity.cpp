#include "activities/games/colouring/LKPaintingActivity.h"

#include "engine/run/Screen.h"
#include "engine/stage/Camera.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"

namespace Inkleaf::Activity::PaintingActivity {

using ZM::LK::Core::ActivitySoundManager;

constexpr float kEnough = 0.7f;  // of all pixels
constexpr float kTiltDegrees = 30;
constexpr float kHesitation = 5;  // seconds

void LKPaintingActivity::Initialize() {
  IPaintingActivity::Initialize();
  SetCurBrush(brushList.at(0).Get());
}

void LKPaintingActivity::StartPractice() {
  IPaintingActivity::StartPractice();
  CallAfter(showFinishBtnTime, engine::Bind(this, &LKPaintingActivity::ShowFinishButton));
}

void LKPaintingActivity::OnTouchDown(ZMTouch& touch) {
  painting = !touch.isOverUI && !touch.raycastReceiver;
  if (painting && !curBrush->IsInkUseUp()) curBrush->PlayPaintingSound();
  OnTouching(touch);
}

void LKPaintingActivity::OnTouching(ZMTouch& touch) {
  if (!painting) return;
  curBrush->SetIndicatorPos(touch.touchPosition, 0);
  Paint(AreaAt(areaList, touch.touchPosition), touch, {});
}

void LKPaintingActivity::OnTouchUp(ZMTouch& touch) {
  IPaintingActivity::OnTouchUp(touch);
  if (totalPixel * kEnough <= PaintedPixel()) ShowFinishButton();
}

void LKPaintingActivity::ShowFinishButton() {
  if (isFinish || std::exchange(hasShowFinishButton, true)) return;
  ActivitySoundManager::Play(finishBtnVO);
  ZM::LK::Core::GeneralSoundPlayer::PlaySound("LK_SFX_Appear");
  BringFinishButton();
}

void LKPaintingActivity::EndPainting() {
  IPaintingActivity::EndPainting();
  if (finishBtnVO) ActivitySoundManager::StopSound(finishBtnVO->name);
}

void LKDragPaintingActivity::StartPractice() {
  IPaintingActivity::StartPractice();
  BringFinishButton();
  TeachAfter(kHesitation);
}

std::optional<ZM::LK::Core::NextMove> LKDragPaintingActivity::NextStroke(const engine::Ref<LKPaintingArea>& white,
                                                                         int done) const {
  auto stroke = IPaintingActivity::NextStroke(white, done);
  const auto jar = std::ranges::find_if(brushList, [](const auto& brush) { return !brush->IsInkUseUp(); });
  if (!stroke || jar == brushList.end()) return stroke;
  const engine::Camera& eye = *engine::Camera::Main();
  const glm::vec3 toTip = eye.ToWorld((*jar)->IndicatorDeltaPos()) - eye.ToWorld(glm::vec2(0));
  for (glm::vec3& place : stroke->way) place -= toTip;
  if (const auto brush = ZM::LK::Core::NextMove::PlaceOn(**jar)) stroke->way.insert(stroke->way.begin(), *brush);
  return stroke;
}

void LKDragPaintingActivity::OnTouching(ZMTouch& touch) {
  if (!curBrush) return;
  const float across = touch.touchPosition.x / engine::Screen::Size().x;
  tilted = tilted ? across >= biasBorderArr[1] : across > biasBorderArr[0];
  curBrush->SetIndicatorPos(touch.touchPosition, tilted ? kTiltDegrees : 0);
  const glm::vec2 toTip = curBrush->IndicatorDeltaPos();
  Paint(AreaAt(areaList, touch.touchPosition + toTip + drawDeltaPos), touch, toTip);
}

void LKDragPaintingActivity::OnTouchUp(ZMTouch& touch) {
  IPaintingActivity::OnTouchUp(touch);
  SetCurBrush(nullptr);
  tilted = false;
}

}  // namespace Inkleaf::Activity::PaintingActivity
