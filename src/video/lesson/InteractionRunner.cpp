#include "video/lesson/InteractionRunner.h"

#include "lesson/runner/practice/PracticeActivity.h"

namespace Inkleaf {

void InteractionRunner::Initialize(ZM::LK::Core::LessonUtils& utils) {
  PracticeRunner::Initialize(utils);
  for (auto* practice : Object().GetAllBelow<PracticeActivity>(engine::Include::Inactive)) {
    practice->FinishWithTransitionIn = practice->FinishWithZumoHead = false;
    practice->fadesInAndOut = true;
  }
}

ZM::LK::Core::ActivityManager& InteractionRunner::Activities() const {
  // No deeper: an activity may have one for its own steps.
  for (const engine::SceneObject* child : Object().Children()) {
    if (auto* manager = child->Get<ZM::LK::Core::ActivityManager>()) return *manager;
  }
  return PracticeRunner::Activities();
}

}  // namespace Inkleaf
