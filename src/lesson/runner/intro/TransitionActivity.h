#pragma once

#include "lesson/chains/FinishListener.h"
#include "lesson/runner/activity/UtilsHolderActivity.h"
#include "lesson/runner/modules/TransitionType.h"
#include "lesson/stage/covers/Transition.h"

namespace ZM::LK::Core {

/// A step of a lesson that plays a cover. When that calls back it shows and hides objects, starts a chain, and is
/// over; the half that uncovers is over at once, so that the next step begins behind it.
class TransitionActivity : public UtilsHolderActivity {
 public:
  /// All but AirPlane and Fast play the cover whose turn it is.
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
