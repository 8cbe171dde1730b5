#include "activities/games/colouring/IPaintingActivity.h"

#include "engine/scene/Time.h"
#include "engine/ui/Rectangle.h"
#include "input/ListenToTouches.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf::Activity::PaintingActivity {

using engine::Bind;
using engine::Rectangle;
using engine::Ref;
using engine::Seconds;
using engine::Tween;
using ZM::LK::Core::ActivitySoundManager;

constexpr double kReflection = 5;  // seconds; a child that taps twice at once hasn't thought about its white sheet

void IPaintingActivity::SetUp(const PaintingLessonModule& module, const std::vector<Ref<LKPaintingArea>>& areas) {
  if (module.brushColors.size() < brushList.size()) {
    throw std::out_of_range(fmt::format("{}: expected a colour for each of {} brushes, but there are {}",
                                        module.ActivityName(), brushList.size(), module.brushColors.size()));
  }
  for (std::size_t i = 0; i < brushList.size(); ++i) {
    brushList[i]->paintingColor = module.brushColors[i];
    if (i < module.brushSounds.size()) brushList[i]->colorSound = module.brushSounds[i];
  }
  if (module.feedbackSound) feedbackSound = module.feedbackSound;
  areaList.insert(areaList.end(), areas.begin(), areas.end());
  totalPixel = module.totalPixel;
}

void IPaintingActivity::Initialize() {
  PracticeActivity::Initialize();
  if (totalPixel == 0) {
    for (const auto& area : areaList) totalPixel += area->paintingDrawer->totalPixel;
  }
  const auto onClick = Bind(this, &IPaintingActivity::OnBrushClick);
  for (const auto& brush : brushList) brush->Setup(onClick, Bind(this, &IPaintingActivity::OnBrushInkUseUp));
  if (eraser) eraser->Setup(onClick, {});
  finishBtnOriginPos = finishBtn->GetTransform().Position();
  Rectangle& palette = Rectangle::Of(*palleteBg);
  palleteBgShowPos = palette.Offset();
  palette.SetOffset(Rectangle::Of(*inkUseUpTopPos).Offset());
}

void IPaintingActivity::StartPractice() {
  PracticeActivity::StartPractice();
  ZMCommon::ListenToTouches(*this, true);
  ActivitySoundManager::Play(BGM_SoundInfo);
  Tween::MoveOffset(*palleteBg, palleteBgShowPos, 0.5);
}

void IPaintingActivity::OnBrushClick(LKPaintingBrush& brush) {
  if (isFinish) return;
  SetCurBrush(&brush);
  ActivitySoundManager::Play(brush.colorSound);
}

void IPaintingActivity::SetCurBrush(LKPaintingBrush* brush) {
  if (curBrush) curBrush->SetSelected(false);
  curBrush = brush;
  if (!brush) return;
  brush->SetSelected(true);
  for (const auto& area : areaList) area->paintingDrawer->SetPaintProperties(*brush->paintProperties);
}

void IPaintingActivity::Paint(const Ref<LKPaintingArea>& area, const ZMTouch& touch, glm::vec2 toTip) {
  // The stroke ends where it leaves an area; otherwise a line would be drawn to where it comes back.
  if (curArea && curArea != area) curArea->paintingDrawer->OnTouchUp(touch, toTip);
  curArea = area;
  if (!area || curBrush->IsInkUseUp()) return curBrush->StopPaintingSound();
  area->paintingDrawer->OnTouching(touch, toTip);
  curBrush->PlayDrawingEffect(touch);
  curBrush->ConsumeInk();
}

void IPaintingActivity::OnTouchUp(ZMTouch& touch) {
  if (curArea) std::exchange(curArea, {})->paintingDrawer->OnTouchUp(touch, {});
  if (curBrush) curBrush->PutBack();
}

int IPaintingActivity::PaintedPixel() const {
  int sum = 0;
  for (const auto& area : areaList) sum += area->paintingDrawer->PaintedPixel();
  return sum;
}

std::optional<ZM::LK::Core::NextMove> IPaintingActivity::FindNextMove() const {
  if (isFinish || areaList.empty()) return {};
  const auto share = [](const auto& area) {
    const LKPaintingDrawer& part = *area->paintingDrawer;
    return 10 * part.PaintedPixel() / std::max(part.totalPixel, 1);
  };
  const auto least = std::ranges::min_element(areaList, {}, share);
  int done = 0;
  for (const auto& area : areaList) done += share(area);
  if (share(*least) > 0) {
    if (auto finish = ZM::LK::Core::NextMove::Tap(*finishBtn, done)) return finish;
  }
  return NextStroke(*least, done);
}

float IPaintingActivity::AskAgain() {
  const auto next = FindNextMove();
  const bool hasColoured = next && ZM::LK::Core::IsTap(next->gesture);  // only the finish button is left to tap
  return hasColoured && finishBtnVO ? ActivitySoundManager::Play(finishBtnVO) : PracticeActivity::AskAgain();
}

std::optional<ZM::LK::Core::NextMove> IPaintingActivity::NextStroke(const Ref<LKPaintingArea>& white, int done) const {
  return NextRub(*white->paintingDrawer, done, [&](glm::vec2 pixel) { return AreaAt(areaList, pixel) == white; });
}

void IPaintingActivity::BringFinishButton() {
  Tween::Move(finishBtn->Object(), finishBtnShowPos->transform.Position(), 0.3).OnDone(Bind(this, [this] {
    finishBtn->OnTap.Add(Bind(this, [this](const ZM::LK::Core::TapInfo&) { OnFinishButtonClick(); }));
  }));
}

void IPaintingActivity::OnBrushInkUseUp(LKPaintingBrush&) {
  ActivitySoundManager::Play(brushInkUseUpVO);
  if (std::ranges::all_of(brushList, [](const auto& brush) { return brush->IsInkUseUp(); })) Finish(false);
}

void IPaintingActivity::OnFinishButtonClick() {
  if (isFinish) return;
  if (!LacksPaint()) return Finish(true);
  if (finishPressed == 0) finishPressed = engine::Time::Now();
  if (finishPressed + kReflection < engine::Time::Now()) return Finish(true);  // it doesn't want to paint
  if (!ActivitySoundManager::IsSoundPlaying(whiteSheetVO->name)) ActivitySoundManager::Play(whiteSheetVO);
}

void IPaintingActivity::Finish(bool byButton) {
  if (isFinish) return;
  EndPainting();
  finishing = Start(FinishLogic(byButton));
}

void IPaintingActivity::EndPainting() {
  isFinish = true;
  ZMCommon::ListenToTouches(*this, false);
  if (curBrush) curBrush->PutBack();
}

engine::Routine IPaintingActivity::FinishLogic(bool byButton) {
  if (byButton) {
    co_await Tween::Move(finishBtn->Object(), finishBtnOriginPos, 0.3).Ease(engine::Ease::InQuad);
  } else {
    co_await Seconds(1);
    co_await Seconds(ActivitySoundManager::Play(inkUseUpVO));
  }
  if (!LacksPaint()) co_await Seconds(ActivitySoundManager::Play(finishVO));
  if (BGM_SoundInfo) ActivitySoundManager::StopSound(BGM_SoundInfo->name);
  if (!LacksPaint()) co_await Seconds(ActivitySoundManager::Play(feedbackSound));
  co_await Tween::MoveOffset(*palleteBg, Rectangle::Of(*inkUseUpTopPos).Offset(), 0.5);
  PracticeActivity::CheckRewardAndFinish();
}

/// Called from outside when the activity is skipped.
void IPaintingActivity::CheckRewardAndFinish() {
  finishing.Stop();
  EndPainting();
  if (BGM_SoundInfo) ActivitySoundManager::StopSound(BGM_SoundInfo->name);
  PracticeActivity::CheckRewardAndFinish();
}

}  // namespace Inkleaf::Activity::PaintingActivity
