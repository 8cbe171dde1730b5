#pragma once

#include "activities/games/colouring/AreaDrawer.h"
#include "lesson/chains/FinishListener.h"
#include "lesson/painting/LKPaintingColorEraser.h"
#include "lesson/painting/LKPaintingDrawnPixelStatistics.h"

namespace Inkleaf {

/// A part of a picture that has one right colour. Enough of it finishes the part; too much of others is wiped away.
class LKPainting : public AreaDrawer {
 public:
  engine::Ref<ZM::Painting::PaintProperties> originalColorProperties;  // the right crayon
  float percentageToFill = 50, wrongPercentToRevert = 50;              // of totalPixel
  engine::Ref<ZM::LK::Core::FinishListener> finishListener;            // played when it is done

  engine::Callback<LKPainting&> OnWrongAction, PaintingFinished;

  void Initialize() override;
  void OnTouchDown(const ZMTouch& touch) { BeginStroke(touch.fingerId, touch.touchPosition); }
  void OnTouching(const ZMTouch& touch);
  void OnTouchUp(const ZMTouch& touch);

  /// Erases the wrong colours, and ignores the rest of the current stroke.
  void WrongColorAction();
  int TenthsDone() const { return 10 * statistics->DrawnRightPixelsCount() / std::max(totalPixel, 1); }
  void PaintingFinish();

 private:
  std::optional<ZM::Painting::LKPaintingDrawnPixelStatistics> statistics;
  std::optional<ZM::Painting::LKPaintingColorEraser> colorEraser;
  bool isPaintingFinished = false, paintingEnable = true;
};
ENGINE_DESCRIBE(LKPainting, (AreaDrawer),
                (originalColorProperties, percentageToFill, wrongPercentToRevert, finishListener))

}  // namespace Inkleaf
