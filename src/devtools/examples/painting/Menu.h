#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "lesson/painting/Painting.h"
#include "lesson/painting/PaintingDrawer.h"

namespace ZM::Painting::Examples {

/// Stores whether the last stamp has changed any pixel.
class Statistic : public IModifyTextureStatistic {
 public:
  bool Drawing() const { return drawing; }
  void StartDrawCall() override { drawing = false; }
  void RecordPixel(Pixel current, Pixel, int, int) override { before = current; }
  void UpdatePixel(Pixel pixel) override { drawing = drawing || !AreEqual(pixel, before); }

 private:
  Pixel before;
  bool drawing = false;
};

/// A menu for testing all drawers, brushes, modes and colours on a painting. The selected button of each row is
/// disabled.
class Menu : public engine::Component {
 public:
  std::vector<engine::Ref<PaintingDrawer>> painters;
  std::vector<engine::Ref<PaintProperties>> paints;
  std::vector<engine::Color> colors;
  engine::Ref<Painting> targetPainting;
  // Rows of buttons, in the order of the lists above. The additional colour button selects the stamp's own colours.
  engine::Ref<engine::SceneObject> painterButtons, paintButtons, drawTypeButtons, colorButtons;
  engine::Ref<engine::Text> painterToggleButton, lockedInfo, drawingOnTexture;
  engine::Ref<engine::Toggle> drawLineToggle, alphaBlendToggle, drawEmptyToggle;

  void OnPainterSelect(int painter);
  void OnPainterSelectPaint(int paint);
  void OnSelectDrawType(int type) { Brush().drawingType = static_cast<DrawingType>(type); }
  void OnSelectCustomColor(int color);
  /// Allows or forbids the chosen drawer to paint.
  void OnToggleButtonClick();
  void OnDrawLineToggle(bool on) { Brush().drawLine = on; }
  void OnAlphaBlendToggle(bool on) { Brush().alphaBlend = on; }
  void OnDrawEmptyToggle(bool on) { Brush().drawOnEmpty = on; }

  void OnStarted() override;
  void OnFrame() override;

 private:
  PaintProperties& Brush() const { return *selectedPainter->paintProperties; }

  engine::Ref<PaintingDrawer> selectedPainter;
  Statistic statistic;
};
ENGINE_DESCRIBE(Menu, (engine::Component),
                (painters, paints, colors, targetPainting, painterButtons, paintButtons, drawTypeButtons, colorButtons,
                 painterToggleButton, lockedInfo, drawingOnTexture, drawLineToggle, alphaBlendToggle, drawEmptyToggle,
                 OnPainterSelect, OnPainterSelectPaint, OnSelectDrawType, OnSelectCustomColor, OnToggleButtonClick))

}  // namespace ZM::Painting::Examples
