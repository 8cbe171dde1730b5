#include "engine/fields/RegisterClass.h"
#include "lesson/stage/behaviours/BackgroundBehaviours.h"
#include "lesson/stage/behaviours/BounceBehaviour.h"
#include "lesson/stage/behaviours/ColorBehaviours.h"
#include "lesson/stage/behaviours/CustomBehavior.h"
#include "lesson/stage/behaviours/ExchangeDragItemBehaviour.h"
#include "lesson/stage/behaviours/FerrisWheelBehaviour.h"
#include "lesson/stage/behaviours/FlowBehaviours.h"
#include "lesson/stage/behaviours/MoveBehaviours.h"
#include "lesson/stage/behaviours/PlayEffectBehaviour.h"
#include "lesson/stage/behaviours/PopupBehaviour.h"
#include "lesson/stage/behaviours/SoundBehaviours.h"
#include "lesson/stage/behaviours/StateBehaviours.h"
#include "lesson/stage/behaviours/SwitchBehaviours.h"
#include "lesson/stage/behaviours/WalkBehaviour.h"

namespace ZM::LK::Core {

void RegisterBehaviours() {
  using namespace Lesson;
  engine::RegisterClasses<ActiveBehaviour, EnableBehaviour, EnableMultiBehaviour, HideObjectBehavior, BounceBehaviour,
                          ChangeAlphaBehaviour, ChangeColorBehaviour, ChangeSceneNodeColorBehavior, MoveBehaviour,
                          MovePathBehavior, PopupBehaviour>();
  engine::RegisterClasses<ChangeSortingBehaviour, LockRotationBehaviour, PlayAnimationBehaviour,
                          TweenAnimationBehaviour, DelayBehaviour, EngineEventProxyBehaviour, ConditionalBehaviour,
                          QueueBehaviour, RandomBehaviour>();
  engine::RegisterClasses<PlayVOBehaviour, StopVOBehaviour, ChangeBackgroundBehaviour, ChangeBackgroundImmediately,
                          PlayEffectBehaviour, SwitchPostionBehaviour, PlayCharacterVOBehavior,
                          ComponentTriggerBehaviour, SendCompEventBehaviour, LessonDragItem,
                          ExchangeDragItemBehaviour>();
  engine::RegisterClasses<CustomBehavior, WalkBehaviour, FerrisWheelBehaviour, ChangeBackgroundLerpBehaviour>();
}

}  // namespace ZM::LK::Core
