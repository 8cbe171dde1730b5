#pragma once

#include "lesson/runner/practice/PracticeActivity.h"

namespace Inkleaf {

/// The child writes characters, one after the other, and is rewarded after the last.
class WritingLesson : public PracticeActivity {
 public:
  bool disableWritingsWhenDisable = true;

  void DoToggleEnable(bool enable) override;
  /// Called from outside when the rest is skipped.
  void CheckRewardAndFinish() override;

 protected:
  void StartPractice() override;

 private:
  virtual engine::Routine WriteAll() = 0;
  virtual void ShowWritings(bool on) = 0;
  virtual void StopWritings() = 0;
  engine::Routine WriteAndFinish();

  engine::RoutineHandle writing;
};
ENGINE_DESCRIBE(WritingLesson, (PracticeActivity), (disableWritingsWhenDisable))

}  // namespace Inkleaf
