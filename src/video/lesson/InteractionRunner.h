#pragma once

#include "lesson/runner/practice/PracticeRunner.h"

namespace Inkleaf {

/// On the top of what a film's stop loads: runs its activities on the film's stage.
class InteractionRunner : public PracticeRunner {
 public:
  void StartInteraction(engine::Callback<> callback) { StartRun(std::move(callback)); }
};
ENGINE_DESCRIBE(InteractionRunner, (PracticeRunner), ())

}  // namespace Inkleaf
