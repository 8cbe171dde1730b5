#include "lesson/stage/covers/TransitionBehavior.h"

#include "lesson/stage/covers/AirPlaneTransition.h"

using namespace engine;

namespace ZM::LK::Core {

void TransitionBehavior::StartInteract(FinishCallback) {
  DoInitialize();
  const bool plane = currentTransitionType == TransitionType::AirPlane;
  Transition::Play(plane ? AirPlaneTransition::Instance() : Transition::GetCurrentInstance(), currentTransitionState,
                   Bind(this, &TransitionBehavior::OnDone), viewIndex);
}

void TransitionBehavior::OnDone() {
  if (Trigger) Trigger->StartInteract({});
  DoMyInteractFinish();
}

}  // namespace ZM::LK::Core
