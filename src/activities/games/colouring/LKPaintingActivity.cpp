#include "activities/games/colouring/LKPaintingActivity.h"

#include "engine/input/Touches.h"
#include "engine/run/Screen.h"
#include "engine/stage/Camera.h"
#include "engine/ui/Rectangle.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/stage/LessonUtils.h"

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
  engine::Touches::OnTargetAsked().Add(  // else the finger would wait for a palm that rests on a jar
      this, [this](glm::vec2 pixel, bool& found) { found = found || AreaAt(areaList, pixel); });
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
  const auto brush = FilledBrush();
  if (!stroke || !brush) return stroke;
  const engine::Camera& eye = *engine::Camera::Main();
  const glm::vec3 toTip = eye.ToWorld(brush->IndicatorDeltaPos()) - eye.ToWorld(glm::vec2(0));
  for (glm::vec3& place : stroke->way) place -= toTip;
  const glm::vec2 jar = engine::Rectangle::Of(*brush).WorldBox().Center();
  stroke->way.insert(stroke->way.begin(), eye.ToWorld(jar));
  return stroke;
}

engine::Ref<LKPaintingBrush> LKDragPaintingActivity::FilledBrush() const {
  const auto brush = std::ranges::find_if(brushList, [](const auto& each) { return !each->IsInkUseUp(); });
  return brush == brushList.end() ? nullptr : *brush;
}

void LKDragPaintingActivity::OnLateFrame() {
  if (shown) std::exchange(shown, {})->ResetIndicator();
  const auto hint = ZM::LK::Core::PointedAt::Now();
  if (curBrush || !hint || hint->gesture != ZM::LK::Core::TeachState::PaintingMove) return;
  const engine::SceneObject& finger = *ZM::LK::Core::LessonUtils::Instance()->hintFinger;
  shown = finger.IsActive() ? FilledBrush() : nullptr;
  if (shown) shown->SetIndicatorPos(engine::Camera::Main()->ToScreen(finger.transform.Position()), 0);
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
