#pragma once

#include "lesson/runner/practice/PracticeRunner.h"

namespace Inkleaf {

/// On the top of what a film's stop loads: runs its activities on the film's stage, and lets no cover hide the film. An
/// ActivityManager on one of its children replaces its own.
class InteractionRunner : public PracticeRunner {
 public:
  void Initialize(ZM::LK::Core::LessonUtils& utils) override;
  ZM::LK::Core::ActivityManager& Activities() const override;
  void StartInteraction(engine::Callback<> callback) { StartRun(std::move(callback)); }
};
ENGINE_DESCRIBE(InteractionRunner, (PracticeRunner), ())

}  // namespace Inkleaf
