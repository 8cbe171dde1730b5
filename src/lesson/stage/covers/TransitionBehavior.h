#pragma once

#include "lesson/chains/FinishListener.h"
#include "lesson/stage/covers/Transition.h"

namespace ZM::LK::Core {

/// A step of a chain that plays a transition. When that calls back, the step starts its trigger and its child nodes.
/// The node before it never waits for it.
class TransitionBehavior : public FinishListener {
 public:
  /// AirPlane plays its own transition. All others play Transition::GetCurrentInstance.
  enum class TransitionType { Default, Rainbow, YellowBrush, GreenBrush, AirPlane };
  using TransitionState = Transition::TransitionState;

  engine::Ref<FinishListener> Trigger;
  TransitionType currentTransitionType = TransitionType::Default;
  TransitionState currentTransitionState = TransitionState::StartTransition;
  int viewIndex = 0;

  void StartInteract(FinishCallback) override;

 private:
  void OnDone();
};
ENGINE_DESCRIBE_ENUM(TransitionBehavior::TransitionType, Default, Rainbow, YellowBrush, GreenBrush, AirPlane)
ENGINE_DESCRIBE(TransitionBehavior, (FinishListener),
                (Trigger, currentTransitionType, currentTransitionState, viewIndex))

}  // namespace ZM::LK::Core
