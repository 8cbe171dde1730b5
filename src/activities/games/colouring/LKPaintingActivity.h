#pragma once

#include "activities/games/colouring/IPaintingActivity.h"

namespace Inkleaf::Activity::PaintingActivity {

/// A tap selects a brush, and a finger paints. The finish button appears when most is coloured, or after a while.
class LKPaintingActivity : public IPaintingActivity {
 public:
  float showFinishBtnTime = 60;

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
ENGINE_DESCRIBE(LKPaintingActivity, (IPaintingActivity), (showFinishBtnTime))

/// A brush is pulled out of its jar, and paints with its tip until it is let go.
class LKDragPaintingActivity : public IPaintingActivity {
 public:
  glm::vec2 drawDeltaPos{10, 10};  // pixels from the tip to the point that selects the area
  /// In parts of the screen's width: the brush tilts when it moves right of the first, until it is left of the second.
  glm::vec2 biasBorderArr{0.85f, 0.7f};

  void OnTouching(ZMTouch& touch) override;
  void OnTouchUp(ZMTouch& touch) override;
  /// Lets the helping finger hold the brush with which it shows how to paint.
  void OnLateFrame() override;

 protected:
  void StartPractice() override;
  /// The stroke starts at the brush's jar.
  std::optional<ZM::LK::Core::NextMove> NextStroke(const engine::Ref<LKPaintingArea>& white, int done) const override;

 private:
  /// The brush that the helping finger takes; null if all are empty.
  engine::Ref<LKPaintingBrush> FilledBrush() const;

  engine::Ref<LKPaintingBrush> shown;  // in the helping finger's hand
  bool tilted = false;
};
ENGINE_DESCRIBE(LKDragPaintingActivity, (IPaintingActivity), (drawDeltaPos, biasBorderArr))

}  // namespace Inkleaf::Activity::PaintingActivity
