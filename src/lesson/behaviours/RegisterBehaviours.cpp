#include "engine/fields/RegisterClass.h"
#include "lesson/behaviours/BackgroundBehaviours.h"
#include "lesson/behaviours/BounceBehaviour.h"
#include "lesson/behaviours/CustomBehavior.h"
#include "lesson/behaviours/FerrisWheelBehaviour.h"
#include "lesson/behaviours/MoveBehaviours.h"
#include "lesson/behaviours/PlayEffectBehaviour.h"
#include "lesson/behaviours/PopupBehaviour.h"
#include "lesson/behaviours/SoundBehaviours.h"
#include "lesson/behaviours/StateBehaviours.h"
#include "lesson/behaviours/SwitchBehaviours.h"
#include "lesson/behaviours/WalkBehaviour.h"

void RegisterBehaviours() {
  using namespace ZM::LK::Core;
  using namespace ZM::LK::Lesson;
  engine::RegisterClasses<ChangeSortingBehaviour, LockRotationBehaviour, PlayAnimationBehaviour,
                          TweenAnimationBehaviour, PlayVOBehaviour, StopVOBehaviour, PlayCharacterVOBehavior,
                          ComponentTriggerBehaviour, CustomBehavior>();
  engine::RegisterClasses<BounceBehaviour, MoveBehaviour, MovePathBehavior, PopupBehaviour, SwitchPostionBehaviour,
                          WalkBehaviour, FerrisWheelBehaviour>();
  engine::RegisterClasses<ActiveBehaviour, EnableBehaviour, EnableMultiBehaviour, HideObjectBehavior,
                          ChangeBackgroundBehaviour, ChangeBackgroundImmediately, PlayEffectBehaviour,
                          ChangeBackgroundLerpBehaviour>();
}
