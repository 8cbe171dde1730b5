#pragma once

#include "activities/games/colouring/LKPainting.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/stage/hints/NextMove.h"
#include "sound/SoundInfo.h"

namespace Inkleaf {

/// Each part of a picture is coloured with its right crayon: activities/Crayons.
class LKPaintingManager : public PracticeActivity, public ZM::LK::Core::KnowsNextMove {
 public:
  engine::Ref<engine::SceneObject> visuals;
  // Both lists have an entry for each crayon; there must be at least three. A crayon has a child object
  // "DrawIndicator".
  std::vector<engine::Ref<engine::SceneObject>> crayonHighlightsIconArray;
  std::vector<engine::Ref<ZM::Painting::PaintProperties>> paintProperties;
  std::vector<engine::Ref<LKPainting>> objectsToColor;  // the remaining ones; later ones are above earlier ones
  engine::Asset<SoundInfo> paintingSound, BGM_SoundInfo, finishVO;
  bool initializeOnAwake = false;

  void OnCrayonClicked(int index);

  void OnTouchDown(ZMTouch& touch);
  void OnTouching(ZMTouch& touch);
  void OnTouchUp(ZMTouch& touch);

  void OnCreated() override;
  void Initialize() override;
  void DoToggleEnable(bool enable) override;
  void CheckRewardAndFinish() override;
  std::optional<ZM::LK::Core::NextMove> FindNextMove() const override;

 protected:
  void StartPractice() override;

 private:
  void Begin(ZMTouch& touch);
  engine::Ref<LKPainting> PartForCrayon() const;
  bool PassesOver(glm::vec2 pixel) const;
  void SetDrawingSound(bool on);
  void StopDrawingEffect();
  void OnWrongColor(LKPainting& picture);
  void PaintingFinished(LKPainting& picture);

  int selected = 0;
  bool initialized = false;
  engine::Ref<engine::SceneObject> drawIndicator;  // null while it is hidden
  engine::Ref<LKPainting> curPaint;
  std::vector<engine::Ref<LKPainting>> done;
  bool isOnDone = false;  // the finger goes on colouring there, which must not reach the parts beside it
};
ENGINE_DESCRIBE(LKPaintingManager, (PracticeActivity),
                (visuals, crayonHighlightsIconArray, paintProperties, objectsToColor, paintingSound, BGM_SoundInfo,
                 finishVO, initializeOnAwake, OnCrayonClicked))

}  // namespace Inkleaf
