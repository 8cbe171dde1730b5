#pragma once

#include "engine/stage/Graphic.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Slider.h"
#include "input/ZMTouch.h"
#include "lesson/painting/PaintProperties.h"
#include "lesson/runner/practice/ActivityChildComponent.h"
#include "sound/SoundInfo.h"

namespace Inkleaf::Activity::PaintingActivity {

/// A brush of the palette, with paint that runs out: parts/PaintPot. It is on a canvas that covers the screen, so its
/// positions are pixels of the screen.
class LKPaintingBrush : public ActivityChildComponent, public engine::TakesPresses {
 public:
  engine::Ref<ZM::Painting::PaintProperties> paintProperties;
  engine::Ref<engine::SceneObject> selectIcon;
  engine::Ref<engine::SceneObject> drawIndicator;  // follows the finger; its pivot paints
  engine::Ref<engine::SceneObject> holdPosition;   // the point under the finger; default: the pivot
  engine::Asset<SoundInfo> paintingSound;
  engine::Color paintingColor{0, 1, 1, 1};
  engine::Asset<SoundInfo> colorSound;                     // the name of that colour
  std::vector<engine::Ref<engine::Graphic>> colorSvgList;  // these take its colour
  engine::Ref<engine::Slider> inkSlider;
  float maxInkValue = 30;
  float inkUseSpeed = 1;  // in a second of painting

  engine::Callback<LKPaintingBrush&> onBtnClickCallback, inkUseUpCallback;

  void Initialize(engine::Callback<CompEvent> handle) override;
  void OnPressed(const engine::Pointer&) override { onBtnClickCallback(*this); }
  void Setup(engine::Callback<LKPaintingBrush&> onBtnClick, engine::Callback<LKPaintingBrush&> inkUseUp) {
    onBtnClickCallback = std::move(onBtnClick), inkUseUpCallback = std::move(inkUseUp);
  }
  void RefreshColor();
  void SetSelected(bool selected);

  /// The distance from the finger to the tip.
  glm::vec2 IndicatorDeltaPos() const;
  void SetIndicatorPos(glm::vec2 touchPosition, float rotationDelta);
  void ResetIndicator();
  /// Puts the brush back into its jar, and stops its sound.
  void PutBack();

  /// Call this in each frame of painting. The sound continues for a moment when the finger stops.
  void PlayDrawingEffect(const ZMTouch& touch);
  void PlayPaintingSound();
  void StopPaintingSound();
  /// Call this in each frame of painting.
  void ConsumeInk();
  bool IsInkUseUp() const { return inkValue <= 0; }

 private:
  void SetInkValue(float value);

  float inkValue = 0;
  glm::vec2 originIndicatorPos{0};
  float originIndicatorRotation = 0;
  float drawingSoundTime = 0;  // seconds until the sound of a resting brush stops
};
ENGINE_DESCRIBE(LKPaintingBrush, (ActivityChildComponent),
                (paintProperties, selectIcon, drawIndicator, holdPosition, paintingSound, paintingColor, colorSound,
                 colorSvgList, inkSlider, maxInkValue, inkUseSpeed))

}  // namespace Inkleaf::Activity::PaintingActivity
