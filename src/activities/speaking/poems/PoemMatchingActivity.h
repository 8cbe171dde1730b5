#pragma once

#include "activities/general/attach/GeneralAttachActivity.h"
#include "activities/speaking/follow/PoemText.h"
#include "common/effects/EffectPlayer.h"
#include "engine/ui/Text.h"
#include "input/drag/ZMDrag2D.h"
#include "lesson/runner/modules/PoemAsset.h"
#include "lesson/sound/QueueSound.h"

namespace Inkleaf {

/// The lines of a poem are dragged to their places, and each reads itself when it is picked up. At the end they fly
/// together and become the poem.
class PoemMatchingActivity : public ZM::LK::Lesson::GeneralAttachActivity {
 public:
  struct PoemItem {
    engine::Ref<engine::SceneObject> transform;  // the card; its first text shows the line
    engine::Ref<ZMDrag2D> drag2D;                // default: the one on the card
    engine::Asset<SoundInfo> poemSound;
    ZM::LK::Core::QueueSound poemQueueSound;  // if it has sounds, they replace poemSound
  };

  engine::Asset<SoundInfo> questionSound;
  engine::Asset<PoemAsset> poemAsset;  // fills the items, and the three texts below
  std::vector<PoemItem> poemItems;     // in the order of the lines
  engine::Ref<engine::SceneObject> combinePoint, poemBackground;
  engine::Ref<engine::Text> titleText, authorText;
  engine::Ref<PoemText> wholePoem;
  engine::Asset<SoundInfo> appearSound;
  engine::Ref<EffectPlayer> appearEffect;

  void Initialize() override;
  float AskAgain() override { return PlaySound({.poemSound = questionSound}); }

 private:
  bool FillFromAsset();
  void StartPractice() override;
  /// Returns the length in seconds.
  float PlaySound(const PoemItem& poemItem);
  void OnFinish() override { Start(CorFinishLogic()); }
  engine::Routine CorFinishLogic();

  ZM::LK::Core::QueueSound currentPlay;
};
ENGINE_DESCRIBE(PoemMatchingActivity::PoemItem, (), (transform, drag2D, poemSound, poemQueueSound))
ENGINE_DESCRIBE(PoemMatchingActivity, (ZM::LK::Lesson::GeneralAttachActivity),
                (questionSound, poemAsset, poemItems, combinePoint, poemBackground, titleText, authorText, wholePoem,
                 appearSound, appearEffect))

}  // namespace Inkleaf
