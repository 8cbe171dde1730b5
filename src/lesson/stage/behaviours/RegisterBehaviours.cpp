/*
 * Registers lesson behaviours for flow, animation, voice lines and events with the engine in a
 * single call.
 */
#include "engine/fields/RegisterClass.h"
#include "lesson/stage/behaviours/CustomBehavior.h"
#include "lesson/stage/behaviours/FlowBehaviours.h"
#include "lesson/stage/behaviours/SoundBehaviours.h"
#include "lesson/stage/behaviours/StateBehaviours.h"

namespace ZM::LK::Core {

void RegisterBehaviours() {
  using namespace Lesson;
  // The type list is the only input. A further class has to be named here, and its header included
  // above.
  engine::RegisterClasses<ChangeSortingBehaviour, LockRotationBehaviour, PlayAnimationBehaviour,
                          TweenAnimationBehaviour, DelayBehaviour, EngineEventProxyBehaviour, ConditionalBehaviour,
                          QueueBehaviour, RandomBehaviour, PlayVOBehaviour, StopVOBehaviour, PlayCharacterVOBehavior,
                          ComponentTriggerBehaviour, SendCompEventBehaviour, CustomBehavior>();
}

}  // namespace ZM::LK::Core
