#pragma once

#include "activities/general/seek/SeekGame.h"
#include "activities/speaking/open/PictureTalkActivities.h"

namespace Inkleaf {

/// "找图表达": the child finds things in a scene, then talks about them. A restart repeats only the talk.
class SeekAndTalkActivity : public SceneTalkActivity, public Reads<SeekAndTalkLessonModule> {
 public:
  engine::Ref<ZM::LK::Lesson::TapGame::SeekGame> seekGame;

  SeekAndTalkActivity() { playRetrySound = false; }
  void Initialize() override;

 private:
  void Read(const SeekAndTalkLessonModule& module) override;
  engine::Routine CorStartPractice() override;
  engine::Routine Seek();
  void ChangeToFeedbackVisual(bool showPic) override;
  void ResetVisualForRestartGame() override;

  bool hasPlayed = false;
};
ENGINE_DESCRIBE(SeekAndTalkActivity, (SceneTalkActivity), (seekGame))

}  // namespace Inkleaf
