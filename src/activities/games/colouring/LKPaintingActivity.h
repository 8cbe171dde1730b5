#pragma once

#include "activities/games/colouring/IPaintingActivity.h"

namespace Inkleaf::Activity::PaintingActivity {

/// A tap selects a brush, and a finger paints. The finish button appears when most is coloured, or after a while.
class LKPaintingActivity : public IPaintingActivity {
 public:
  float showFinishBtnTime = 60;
  SoundAsset finishBtnVO;

  void Initialize() override;
  void OnTouchDown(ZMTouch& touch) override;
  void OnTouching(ZMTouch& touch) override;
  void OnTouchUp(ZMTouch& touch) override;

 protected:
  void StartPractice() override;
  void EndPainting() override;

 private:
  void ShowFinishButton();

  bool painting = false;  // this touch didn't start on a button
  bool hasShowFinishButton = false;
};
ENGINE_DESCRIBE(LKPaintingActivity, (IPaintingActivity), (showFinishBtnTime, finishBtnVO))

/// A brush is pulled out of its jar, and paints with its tip until it is let go.
class LKDragPaintingActivity : public IPaintingActivity {
 public:
  glm::vec2 drawDeltaPos{10, 10};        // pixels from the tip to where the area is looked for
  glm::vec2 biasBorderArr{0.85f, 0.7f};  // parts of the screen's width: it leans beyond the first, until the second

  void OnTouching(ZMTouch& touch) override;
  void OnTouchUp(ZMTouch& touch) override;

 protected:
  void StartPractice() override;
  /// With the brush from its jar.
  std::optional<ZM::LK::Core::NextMove> NextStroke(const engine::Ref<LKPaintingArea>& white, int done) const override;

 private:
  bool tilted = false;
};
ENGINE_DESCRIBE(LKDragPaintingActivity, (IPaintingActivity), (drawDeltaPos, biasBorderArr))

}  // namespace Inkleaf::Activity::PaintingActivity
