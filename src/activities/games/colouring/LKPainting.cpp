#include "activities/games/colouring/LKPainting.h"

namespace Inkleaf {

void LKPainting::Initialize() {
  Adopt();
  if (finishListener) finishListener->DoInitialize();
  const engine::Color right = originalColorProperties->customColor;
  painting->RegisterStatistic(statistics.emplace(right));
  colorEraser.emplace(*painting, right, engine::Color{1, 1, 1, 1});
}

void LKPainting::OnTouching(const ZMTouch& touch) {
  const std::optional<int> handle = HandleOf(touch.fingerId);
  if (!paintingEnable || !handle) return;
  ContinueStroke(*handle, touch.touchPosition);
  if (statistics->DrawnWrongPixelsCount() > wrongPercentToRevert * totalPixel / 100) WrongColorAction();
}

void LKPainting::WrongColorAction() {
  statistics->ResetWrongPixelsCount();
  colorEraser->Erase();
  paintingEnable = false;
  OnWrongAction(*this);
}

void LKPainting::OnTouchUp(const ZMTouch& touch) {
  paintingEnable = true;
  if (!EndStroke(touch.fingerId, touch.touchPosition)) return;
  if (statistics->DrawnRightPixelsCount() > percentageToFill * totalPixel / 100) PaintingFinish();
}

void LKPainting::PaintingFinish() {
  if (std::exchange(isPaintingFinished, true)) return;
  PaintingFinished(*this);
  if (finishListener) finishListener->StartInteract({});
}

}  // namespace Inkleaf
