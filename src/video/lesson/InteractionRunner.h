#pragma once

#include "lesson/runner/practice/PracticeRunner.h"

namespace Inkleaf {

/// The root component of a film stop's template. Runs the stop's activities over the film, without the transitions that
/// would cover the film. An ActivityManager on a direct child replaces its own.
class InteractionRunner : public PracticeRunner {
 public:
  void Initialize(ZM::LK::Core::LessonUtils& utils) override;
  ZM::LK::Core::ActivityManager& Activities() const override;
  void StartInteraction(engine::Callback<> callback) { StartRun(std::move(callback)); }
};
ENGINE_DESCRIBE(InteractionRunner, (PracticeRunner), ())

}  // namespace Inkleaf
