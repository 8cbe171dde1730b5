#pragma once

#include "activities/games/colouring/AreaDrawer.h"
#include "lesson/runner/practice/ActivityChildComponent.h"

namespace Inkleaf::Activity::PaintingActivity {

/// Counts the white pixels that have got a colour, and were not rubbed out again.
class LKPaintingStatistic : public ZM::Painting::IModifyTextureStatistic {
 public:
  using Pixel = ZM::Painting::Pixel;

  int paintedPixel = 0;

  /// Whether the last stamp has changed anything.
  bool Drawing() const { return drawing; }

  void StartDrawCall() override { drawing = false; }
  void RecordPixel(Pixel current, Pixel, int, int) override { before = current; }
  void UpdatePixel(Pixel newPixel) override {
    if (newPixel == before) return;
    constexpr Pixel white{255, 255, 255, 255};
    drawing = drawing || !AreEqual(before, newPixel);
    paintedPixel += AreEqual(before, white) - AreEqual(newPixel, white);
  }

 private:
  Pixel before;
  bool drawing = false;
};

/// Paints an area in any colour, with the brush that the activity gives it.
class LKPaintingDrawer : public AreaDrawer {
 public:
  void Initialize() override;
  int PaintedPixel() const { return statistics.paintedPixel; }

  // `deltaPos` is the distance in pixels from the finger to the point that is painted.
  void OnTouchDown(const ZMTouch& touch, glm::vec2 deltaPos);
  void OnTouching(const ZMTouch& touch, glm::vec2 deltaPos);
  void OnTouchUp(const ZMTouch& touch, glm::vec2 deltaPos);

 private:
  LKPaintingStatistic statistics;
};
ENGINE_DESCRIBE(LKPaintingDrawer, (AreaDrawer), ())

/// A part of a picture to colour: parts/PaintingArea.
class LKPaintingArea : public ActivityChildComponent {
 public:
  engine::Ref<LKPaintingDrawer> paintingDrawer;  // default: the one on its object

  void Initialize(engine::Callback<CompEvent> handle) override;
  bool IsDrawingOn(glm::vec2 pixel) const { return paintingDrawer->IsDrawingOn(pixel); }
};
ENGINE_DESCRIBE(LKPaintingArea, (ActivityChildComponent), (paintingDrawer))

}  // namespace Inkleaf::Activity::PaintingActivity
