#pragma once

#include "activities/games/maze/SwipeMazeController.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/stage/hints/NextMove.h"

namespace ZM::LK::LessonModulize {

/// Ladybirds carry words and pictures, and the child lets a vine grow between each two that belong together.
class ConnectGameActivity : public Inkleaf::PracticeActivity,
                            public Inkleaf::Reads<Inkleaf::ConnectGameLessonModule>,
                            public Core::KnowsNextMove {
 public:
  engine::Ref<ZumokoWorld::Playables::CategoryGames::SwipeMaze::SwipeMazeController> swipeMazeController;
  Inkleaf::SoundAsset BGM_VO, startingVO;
  bool playEffect = true;
  engine::Ref<Inkleaf::EffectPlayer> finishEffect;

  void CheckRewardAndFinish() override;
  float AskAgain() override;
  /// A drag along the path of the first pair that isn't connected.
  std::optional<Core::NextMove> FindNextMove() const override;

 protected:
  void Read(const Inkleaf::ConnectGameLessonModule& module) override;
  void StartPractice() override;

 private:
  void OnGameFinished() { Start(WaitAndFinish()); }
  engine::Routine WaitAndFinish();

  std::vector<ZumokoWorld::Playables::CategoryGames::SwipeMaze::MazeBoard::Path> solution;  // by pair
};
ENGINE_DESCRIBE(ConnectGameActivity, (Inkleaf::PracticeActivity),
                (swipeMazeController, BGM_VO, startingVO, playEffect, finishEffect))

}  // namespace ZM::LK::LessonModulize
