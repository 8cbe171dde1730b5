#pragma once

#include "activities/speaking/race/HurdlesRunner.h"
#include "lesson/runner/modules/SpeakingModules.h"

namespace Inkleaf {

/// The rules of a race along x. The first runner jumps when it is told to; the others jump by themselves, and fall as
/// often as they have planned.
class HurdlesRaceGame : public engine::Component {
 public:
  using RaceTrack = HurdlesRaceLessonMoudle::RaceTrack;

  struct Runner : HurdlesRaceLessonMoudle::Runner {
    engine::Ref<HurdlesRunner> runnerModel;

    std::vector<bool> mistakeList{};  // for each hurdle: it will fall there
    int nextBlockIndex = 0;
    float speed = 0, chargeSpeed = 0;
    float jumpMoveSpeed = 5;  // in the air
    float knockOffTime = 0;   // seconds until it gets up
    bool isJumping = false;   // until it has landed

    float Position() const;
  };

  RaceTrack raceTrack;
  engine::Ref<engine::SceneObject> trackGroup;  // holds hurdles and lanes, and moves in place of a camera
  engine::Ref<engine::SceneObject> blockTemplate;
  float speedChangeCD = 0.5f;

  engine::Callback<int> onRoleFinish;
  /// Called every frame: the player's position, the next hurdle and its distance; after the last one, 0 or less.
  engine::Callback<float, int, float> onPlayerMove;

  /// Sets up the hurdles, and these runners at the start.
  void Init(std::vector<Runner> runners);
  void StartGame();
  void StopGame();
  /// Makes the player jump. Far from the next hurdle it hops, and will clear the hurdle later. Returns false if the
  /// jump is ignored, for example just behind a hurdle, or if it comes too late.
  bool InputPlayerJump();

  const std::vector<Runner>& RunnerList() const { return runnerList; }
  const Runner& Player() const { return runnerList.at(0); }
  /// The runners that have finished, in order. If two finish in the same frame, the first one in the list wins.
  const std::vector<int>& RankList() const { return rankList; }
  bool IsAllFinished() const { return rankList.size() == runnerList.size(); }
  float GetBlockPos(int index) const;
  float EndPos() const;

  float CameraPos() const;
  /// Moves the camera towards a position, as far as it can move in one frame.
  void SetCameraPos(float target);

  void OnFrame() override;

 private:
  std::vector<bool> PlanMistakes(const Runner& runner) const;
  void ChangeSpeed();
  void Step(int index);
  void ReachHurdle(int index);
  void TakeHurdle(int index, bool clears, float jumpUpTime);
  bool IsHeard(int index) const;
  engine::Routine SuccessJump(int index, float jumpUpTime);
  engine::Routine FailJump(int index);

  std::vector<Runner> runnerList;
  std::vector<int> rankList;
  std::vector<engine::Ref<engine::SceneObject>> blockList;
  std::vector<engine::RoutineHandle> jumps;  // of each runner
  float speedChangeTimer = 0;
  bool hasStart = false;
};
ENGINE_DESCRIBE(HurdlesRaceGame, (engine::Component), (raceTrack, trackGroup, blockTemplate, speedChangeCD))

}  // namespace Inkleaf
