#pragma once

#include "engine/base/Callback.h"
#include "engine/routine/Routine.h"
#include "lesson/runner/rewards/RewardDataConfig.h"

#include <optional>
#include <string>

namespace Inkleaf {

class LKRewardManager;

/// "L03W00C1T01E07": the task that is played, and the question that it has come to. Empty outside a task.
std::string CurrentExerciseId();

/// Counts the stars, medals and the streak of the course that the child is in, and has them shown. What takes its time
/// answers with a handle to co_await; hiding the bar ends it.
class RewardSystem {
 public:
  using StopAnimState = Inkleaf::StopAnimState;

  static RewardSystem& Instance();

  /// Sets the bar to the course's stars.
  void InitRewardBar();
  void ShowRewardBar();
  void HideRewardBar();

  /// Shows the stars of the current exercise. They are the course's only after SetRewardData.
  engine::RoutineHandle StartRewardAnimation(int starNum, bool rewardShowZumo, int version);
  engine::RoutineHandle PlayZumoJumpOut(bool rewardShowZumo);
  engine::RoutineHandle FinishRewardAnimation(StopAnimState state);
  /// Keeps the last reward, and moves on to the next question.
  void SetRewardData();
  /// None before the first.
  const std::optional<RewardDataConfig>& LastReward() const { return rewardDataConfig; }
  int RewardCount() const { return rewardCount; }

  /// How many exercises in a row gave three stars.
  int CorrectNum() const { return correctNum; }
  /// An exercise with so many stars is played again.
  void RevertCorrectNum(int starNum);
  void ResetContinuousCorrect() { correctNum = 0; }

  /// Answers how many seconds it takes.
  float PlayRewardSound(int starNum);
  void PlayVideoFeedBackTransition(bool moveIn, int showIndex, engine::Callback<> finishCallBack);
  static engine::Routine PlayRestartGameClockAnim();

 private:
  /// Made anew where it has gone with its scene.
  LKRewardManager& Manager();

  int rewardCount = 0;
  int correctNum = 0;
  int curStep = 0;
  int totalStep = 0;
  engine::Ref<LKRewardManager> rewardManager;
  std::optional<RewardDataConfig> rewardDataConfig;
};

}  // namespace Inkleaf
