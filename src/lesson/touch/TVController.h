#pragma once

#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "lesson/touch/ITVControllTarget.h"

#include <vector>

namespace ZM::LK::Core {

/// On a television: the arrow keys move from target to target, and Return taps the one pointed at.
class TVController : public engine::Component {
 public:
  static TVController& Instance();
  static void AddTarget(ITVControllTarget& target);
  static void RemoveTarget(ITVControllTarget& target);
  static void ToggleEnable(bool enable) { Instance().SetEnabled(enable); }

  /// Moves to the nearest target on that side. Only the distance along the direction counts.
  void TryMovePointerTo(glm::vec2 direction);
  ITVControllTarget* CurrentPointingTarget() const { return currentPointingTarget.Get(); }

  void OnFrame() override;

 private:
  std::vector<engine::Ref<ITVControllTarget>> targets;
  engine::Ref<ITVControllTarget> currentPointingTarget;
};
ENGINE_DESCRIBE(TVController, (engine::Component), ())

}  // namespace ZM::LK::Core
