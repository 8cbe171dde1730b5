#pragma once

#include "lesson/runner/activity/ActivityManager.h"

namespace ZM::LK::Core {
class LessonUtils;
}

namespace Inkleaf {

/// Connects the activities below it with the stage and runs them. It needs an ActivityManager on the same object and
/// a LessonUtilsHolder below it; the template lessons/Runner has both.
class ActivityManagerRunner : public engine::Component {
 public:
  /// Prepares the activities, their sounds and the characters in their scenes.
  virtual void Initialize(ZM::LK::Core::LessonUtils& utils);
  /// Also calls back if the child's results couldn't be sent yet.
  void StartRun(engine::Callback<> callback) { Activities().BeginActivity(callback, callback); }
  virtual ZM::LK::Core::ActivityManager& Activities() const;

 private:
  void LoadAnimals(ZM::LK::Core::LessonUtils& utils) const;
};
ENGINE_DESCRIBE(ActivityManagerRunner, (engine::Component), ())

/// The runner of a practice task, with the reward bar.
class PracticeRunner : public ActivityManagerRunner {
 public:
  void Initialize(ZM::LK::Core::LessonUtils& utils) override;
  void StartPractice(engine::Callback<> finished, engine::Callback<> canceled) {
    Activities().BeginActivity(std::move(finished), std::move(canceled));
  }
};
ENGINE_DESCRIBE(PracticeRunner, (ActivityManagerRunner), ())

}  // namespace Inkleaf
