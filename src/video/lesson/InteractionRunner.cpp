#include "video/lesson/InteractionRunner.h"

namespace Inkleaf {

ZM::LK::Core::ActivityManager& InteractionRunner::Activities() const {
  // No deeper: an activity may have one for its own steps.
  for (const engine::SceneObject* child : Object().Children()) {
    if (auto* manager = child->Get<ZM::LK::Core::ActivityManager>()) return *manager;
  }
  return PracticeRunner::Activities();
}

}  // namespace Inkleaf
