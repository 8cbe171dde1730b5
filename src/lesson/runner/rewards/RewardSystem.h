#pragma once

#include "engine/base/Callback.h"
#include "engine/routine/Routine.h"
#include "lesson/runner/rewards/RewardDataConfig.h"

#include <optional>
#include <string>

namespace Inkleaf {

class LKRewardManager;

/// Returns the id of the current exercise, such as "L03W00C1T01E07". Empty outside a task.
std::string CurrentExerciseId();

/// Counts the stars, medals and streak of the current day, and shows them. Animations return a handle to co_await;
/// hiding the bar ends them.
class RewardSystem {
 public:
  using StopAnimState = Inkleaf::StopAnimState;

  static RewardSystem& Instance();

  /// Sets the bar to the day's stars.
  void InitRewardBar();
  void ShowRewardBar();
  void HideRewardBar();

  /// Shows the stars of the current exercise. They are added to the day's stars only by SetRewardData.
  engine::RoutineHandle StartRewardAnimation(int starNum, bool rewardShowZumo, int version);
  engine::RoutineHandle PlayZumoJumpOut(bool rewardShowZumo);
  engine::RoutineHandle FinishRewardAnimation(StopAnimState state);
  /// Stores the last reward, and moves on to the next question.
  void SetRewardData();
  /// Empty before the first reward.
  const std::optional<RewardDataConfig>& LastReward() const { return rewardDataConfig; }
  int RewardCount() const { return rewardCount; }

  /// The number of consecutive exercises with three stars.
  int CorrectNum() const { return correctNum; }
  /// Call it when an exercise that gave this many stars is played again, so that it doesn't count twice.
  void RevertCorrectNum(int starNum);
  void ResetContinuousCorrect() { correctNum = 0; }

  /// Returns the length of the sound in seconds.
  float PlayRewardSound(int starNum);
  void PlayVideoFeedBackTransition(bool moveIn, int showIndex, engine::Callback<> finishCallBack);
  static engine::RoutineHandle PlayRestartGameClockAnim();

 private:
  /// Creates the manager again if it was destroyed with its scene.
  LKRewardManager& Manager();

  int rewardCount = 0;
  int correctNum = 0;
  int curStep = 0;
  int totalStep = 0;
  engine::Ref<LKRewardManager> rewardManager;
  std::optional<RewardDataConfig> rewardDataConfig;
};

}  // namespace Inkleaf
