#include "engine/fields/RegisterClass.h"
#include "lesson/chains/ColorBehaviours.h"
#include "lesson/chains/FlowBehaviours.h"
#include "lesson/chains/TapInteract.h"

void RegisterChains() {
  using namespace ZM::LK::Core;
  using namespace ZM::LK::Lesson;
  engine::RegisterClasses<TapInteract, RapidTapInteract, DelayBehaviour, EngineEventProxyBehaviour,
                          ConditionalBehaviour, QueueBehaviour, RandomBehaviour, SendCompEventBehaviour,
                          ChangeAlphaBehaviour, ChangeColorBehaviour, ChangeSceneNodeColorBehavior>();
}
