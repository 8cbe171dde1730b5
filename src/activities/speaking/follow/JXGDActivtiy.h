#pragma once

#include "activities/speaking/follow/NewFollowReadString.h"
#include "activities/speaking/follow/TextCopies.h"
#include "engine/stage/Picture.h"
#include "lesson/runner/modules/SpeakingModules.h"

namespace Inkleaf {

/// "句型跟读", "语音跟读": the child repeats sentences, each with its picture.
class JXGDActivtiy : public NewFollowReadString, public TextCopies, public Reads<FollowReadLessonModule> {
 public:
  engine::Ref<engine::Picture> picSvgRenderer;
  engine::Ref<engine::SceneObject> hintVisual;  // explains the exercise while the start's chains play

  JXGDActivtiy() { rules = {.starSpot = true}; }
  bool IsFirstTimeDoActivity() override;
  void SetAlreadyDoActivity() override;

 private:
  void Read(const FollowReadLessonModule& module) override;
  std::vector<Line> CollectLines() override;
  engine::Routine PlayContentIn() override;
  void PlayStarSpot() override;
  engine::Routine Ask(SoundAsset question) override;
  int ShowLineIndex() const override { return 0; }
  void ShowNothingSaid() override;
  engine::Routine PresentLine() override;
  bool OverrideChangeVisualOnFinish() const override { return false; }

  bool isHintVisualOpen = false;
};
ENGINE_DESCRIBE(JXGDActivtiy, (NewFollowReadString, TextCopies), (picSvgRenderer, hintVisual))

}  // namespace Inkleaf
