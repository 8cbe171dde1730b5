#include "engine/fields/RegisterClass.h"
#include "lesson/behaviours/CustomBehavior.h"
#include "lesson/chains/FlowBehaviours.h"
#include "lesson/behaviours/SoundBehaviours.h"
#include "lesson/behaviours/StateBehaviours.h"

namespace ZM::LK::Core {

void RegisterBehaviours() {
  using namespace Lesson;
  engine::RegisterClasses<ChangeSortingBehaviour, LockRotationBehaviour, PlayAnimationBehaviour,
                          TweenAnimationBehaviour, DelayBehaviour, EngineEventProxyBehaviour, ConditionalBehaviour,
                          QueueBehaviour, RandomBehaviour, PlayVOBehaviour, StopVOBehaviour, PlayCharacterVOBehavior,
                          ComponentTriggerBehaviour, SendCompEventBehaviour, CustomBehavior>();
}

}  // namespace ZM::LK::Core
