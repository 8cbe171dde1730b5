#pragma once

#include "activities/games/jigsaw/JigsawBoardActivity.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "engine/ui/Text.h"

namespace Inkleaf::Activity::Jigsaw {

/// A jigsaw of four pieces, with areas and pieces in its template: activities/PoemJigsaw. A chain plays its end.
class LKJigsawActivity : public JigsawBoardActivity {
 public:
  engine::Ref<ZM::LK::Core::FinishListener> onAllDone;
  engine::Ref<PlayVoiceButton> VerseVoiceButton;
  engine::Ref<engine::Text> poemText;

  void Initialize() override;

 protected:
  void Read(const JigsawGameModule& module) override;
  void StartPractice() override;
  engine::Routine PlayFeedback() override;

 private:
  engine::Routine PlaySound();
};
ENGINE_DESCRIBE(LKJigsawActivity, (JigsawBoardActivity), (onAllDone, VerseVoiceButton, poemText))

}  // namespace Inkleaf::Activity::Jigsaw
