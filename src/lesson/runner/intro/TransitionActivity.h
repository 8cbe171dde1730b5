#pragma once

#include "lesson/chains/FinishListener.h"
#include "lesson/runner/activity/UtilsHolderActivity.h"
#include "lesson/runner/modules/TransitionType.h"
#include "lesson/stage/covers/Transition.h"

namespace ZM::LK::Core {

/// A step of a lesson that plays a transition: a cover over the stage. When the transition calls back, the step shows
/// and hides objects, starts a chain and finishes. A TransitionOut, which only removes the cover, finishes at once, so
/// that the next step begins behind the cover.
class TransitionActivity : public UtilsHolderActivity {
 public:
  /// AirPlane and Fast play their own transitions. All others play Transition::GetCurrentInstance.
  using TransitionType = Inkleaf::TransitionType;
  using TransitionState = Transition::TransitionState;

  engine::Ref<FinishListener> Trigger;
  TransitionType currentTransitionType = TransitionType::Default;
  TransitionState currentTransitionState = TransitionState::StartTransition;
  int viewIndex = 0;
  std::vector<engine::Ref<engine::SceneObject>> showUIList, hideUIList;

  void Initialize() override;
  void DoStart() override;
  void DoToggleEnable(bool) override {}

 private:
  void OnCalledBack();
};
ENGINE_DESCRIBE(TransitionActivity, (UtilsHolderActivity),
                (Trigger, currentTransitionType, currentTransitionState, viewIndex, showUIList, hideUIList))

}  // namespace ZM::LK::Core
