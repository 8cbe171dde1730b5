#pragma once

#include "activities/games/maze/SwipeMazeController.h"
#include "activities/general/hints/HintSystem.h"
#include "lesson/runner/practice/PracticeActivity.h"

namespace ZM::LK::LessonModulize {

/// Ladybirds carry words and pictures, and the child lets a vine grow between each two that belong together.
class ConnectGameActivity : public Inkleaf::PracticeActivity, public Inkleaf::Reads<Inkleaf::ConnectGameLessonModule> {
 public:
  engine::Ref<ZumokoWorld::Playables::CategoryGames::SwipeMaze::SwipeMazeController> swipeMazeController;
  Inkleaf::SoundAsset BGM_VO, startingVO;
  bool playEffect = true;
  engine::Ref<Inkleaf::EffectPlayer> finishEffect;
  Lesson::HintSystem::Hint hint;  // until the first pair is connected

  void CheckRewardAndFinish() override;

 protected:
  void Read(const Inkleaf::ConnectGameLessonModule& module) override;
  void StartPractice() override;

 private:
  void OnGameFinished() { Start(WaitAndFinish()); }
  engine::Routine WaitAndFinish();
  void ClearHints();

  engine::Ref<Lesson::HintSystem> hintSystem;
};
ENGINE_DESCRIBE(ConnectGameActivity, (Inkleaf::PracticeActivity),
                (swipeMazeController, BGM_VO, startingVO, playEffect, finishEffect, hint))

}  // namespace ZM::LK::LessonModulize
