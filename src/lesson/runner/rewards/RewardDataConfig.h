#pragma once

namespace Inkleaf {

/// The reward of one exercise.
struct RewardDataConfig {
  int starNum = 0;
  int addStarNum = 0;          // how many of them are new for the day
  int alreadyHaveStarNum = 0;  // from earlier tries
  int curStep = 0;             // the stars of the course, including the new ones
  int totalStep = 0;           // the stars that the course can give
  int correctNum = 0;          // the streak, including this exercise
  bool rewardShowZumo = false;
  bool showGoldMedal = false;
  bool showSilverMedal = false;
  int version = 0;  // of the praise; see PracticeActivity::version
};

/// How a reward is closed: automatically, to play again, or with the finish button.
enum class StopAnimState { Normal, Retry, Finish };

inline bool ReachesGold(int stars, int total) { return total >= 1 && stars >= total; }
inline bool ReachesSilver(int stars, int total) { return total >= 1 && stars >= total * 4 / 5; }

}  // namespace Inkleaf
