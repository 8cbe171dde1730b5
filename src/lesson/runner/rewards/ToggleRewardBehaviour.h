#pragma once

#include "lesson/chains/FinishListener.h"
#include "lesson/runner/rewards/RewardSystem.h"

namespace Inkleaf {

/// A step of a chain that shows or hides the reward bar.
class ToggleRewardBehaviour : public ZM::LK::Core::InteractBehaviourTrigger {
 public:
  bool show = false;

  void DoMyInteractLogic() override {
    if (show) {
      RewardSystem::Instance().ShowRewardBar();
    } else {
      RewardSystem::Instance().HideRewardBar();
    }
    DoMyInteractFinish();
  }
};
ENGINE_DESCRIBE(ToggleRewardBehaviour, (ZM::LK::Core::InteractBehaviourTrigger), (show))

}  // namespace Inkleaf
