#pragma once

#include "lesson/runner/activity/ActivityManager.h"

namespace ZM::LK::Core {
class LessonUtils;
}

namespace Inkleaf {

/// Binds the activities below it to the stage and runs them. It needs an ActivityManager beside it and a
/// LessonUtilsHolder below it; the template lessons/Runner has all.
class ActivityManagerRunner : public engine::Component {
 public:
  /// Prepares the activities, their sounds and the characters in their scenes.
  virtual void Initialize(ZM::LK::Core::LessonUtils& utils);
  /// Calls back also where results that couldn't be sent were given up.
  void StartRun(engine::Callback<> callback) { Activities().BeginActivity(callback, callback); }
  ZM::LK::Core::ActivityManager& Activities() const;

 private:
  void LoadAnimals(ZM::LK::Core::LessonUtils& utils) const;
};
ENGINE_DESCRIBE(ActivityManagerRunner, (engine::Component), ())

/// The runner of a practice task, which also has the reward bar.
class PracticeRunner : public ActivityManagerRunner {
 public:
  void Initialize(ZM::LK::Core::LessonUtils& utils) override;
  void StartPractice(engine::Callback<> finished, engine::Callback<> canceled) {
    Activities().BeginActivity(std::move(finished), std::move(canceled));
  }
};
ENGINE_DESCRIBE(PracticeRunner, (ActivityManagerRunner), ())

}  // namespace Inkleaf
