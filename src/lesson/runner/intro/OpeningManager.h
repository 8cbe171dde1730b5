#pragma once

#include "engine/base/Event.h"
#include "lesson/runner/practice/PracticeRunner.h"

namespace Inkleaf {

/// Plays the activities that open a task, on the stage below it.
class OpeningManager : public engine::Component {
 public:
  engine::Ref<ActivityManagerRunner> introRunner;

  engine::Event<> OnOpeningPageFinished;

  void Initialize();
};
ENGINE_DESCRIBE(OpeningManager, (engine::Component), (introRunner))

}  // namespace Inkleaf
