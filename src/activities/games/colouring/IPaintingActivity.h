#pragma once

#include "activities/games/colouring/LKPaintingArea.h"
#include "activities/games/colouring/LKPaintingBrush.h"
#include "lesson/runner/modules/GameModules.h"
#include "lesson/runner/practice/PracticeActivity.h"

namespace Inkleaf::Activity::PaintingActivity {

/// The base of colouring: a picture is coloured as the child likes, until the finish button is tapped or all paint is
/// used up. The subclasses differ in how a brush is held, and in when that button appears.
class IPaintingActivity : public PracticeActivity, public ZM::LK::Core::KnowsNextMove {
 public:
  std::vector<engine::Ref<LKPaintingArea>> areaList;  // later ones are above earlier ones
  std::vector<engine::Ref<LKPaintingBrush>> brushList;
  engine::Ref<LKPaintingBrush> eraser;  // removes paint, and is held like a brush; may be null
  int totalPixel = 0;
  engine::Ref<ZM::LK::Core::TapChecker> finishBtn;
  engine::Ref<engine::SceneObject> finishBtnShowPos;
  engine::Ref<engine::SceneObject> palleteBg;
  engine::Ref<engine::SceneObject> inkUseUpTopPos;  // where the palette waits out of view
  SoundAsset BGM_SoundInfo;
  SoundAsset brushInkUseUpVO, inkUseUpVO;  // for one empty brush; when all are empty
  SoundAsset finishVO, feedbackSound;      // at the end, one after the other
  /// If set, the first tap on the finish button asks for paint if the sheet is empty, and an empty sheet isn't
  /// praised.
  SoundAsset whiteSheetVO;
  SoundAsset finishBtnVO;  // asks a child who has coloured enough whether it has finished

  /// Call this before Initialize. The module needs a colour for each brush.
  void SetUp(const PaintingLessonModule& module, const std::vector<engine::Ref<LKPaintingArea>>& areas);
  int PaintedPixel() const;

  virtual void OnTouchDown(ZMTouch&) {}
  virtual void OnTouching(ZMTouch&) {}
  virtual void OnTouchUp(ZMTouch& touch);

  void Initialize() override;
  void CheckRewardAndFinish() override;
  int GetStarNum() override { return 3; }
  /// A stroke on a part that is still white, or else a tap on the finish button.
  std::optional<ZM::LK::Core::NextMove> FindNextMove() const override;
  float AskAgain() override;

 protected:
  void StartPractice() override;
  /// May be null.
  void SetCurBrush(LKPaintingBrush* brush);
  /// Paints on an area for one frame. The area is null if the brush is beside the picture. `toTip` is the distance from
  /// the finger to the brush's tip in pixels.
  void Paint(const engine::Ref<LKPaintingArea>& area, const ZMTouch& touch, glm::vec2 toTip);
  void BringFinishButton();
  /// A stroke across a part that isn't done. It may start with fetching the brush.
  virtual std::optional<ZM::LK::Core::NextMove> NextStroke(const engine::Ref<LKPaintingArea>& white, int done) const;
  /// Ignores touches from now on, and puts the brush back.
  virtual void EndPainting();

  engine::Ref<LKPaintingBrush> curBrush;
  bool isFinish = false;

 private:
  void OnBrushClick(LKPaintingBrush& brush);
  void OnBrushInkUseUp(LKPaintingBrush& brush);
  void OnFinishButtonClick();
  bool LacksPaint() const { return whiteSheetVO && PaintedPixel() == 0; }
  void Finish(bool byButton);
  engine::Routine FinishLogic(bool byButton);

  engine::Ref<LKPaintingArea> curArea;
  glm::vec3 finishBtnOriginPos{0};
  glm::vec2 palleteBgShowPos{0};
  double finishPressed = 0;  // when that first happened on a white sheet
  engine::RoutineHandle finishing;
};
ENGINE_DESCRIBE(IPaintingActivity, (PracticeActivity),
                (areaList, brushList, eraser, totalPixel, finishBtn, finishBtnShowPos, palleteBg, inkUseUpTopPos,
                 BGM_SoundInfo, brushInkUseUpVO, inkUseUpVO, finishVO, feedbackSound, whiteSheetVO, finishBtnVO))

}  // namespace Inkleaf::Activity::PaintingActivity
