/*
 * Registers the behaviours that change what is visible, such as activity, colour, background and
 * effects, in a single call.
 */
#include "engine/fields/RegisterClass.h"
#include "lesson/stage/behaviours/BackgroundBehaviours.h"
#include "lesson/stage/behaviours/ColorBehaviours.h"
#include "lesson/stage/behaviours/PlayEffectBehaviour.h"
#include "lesson/stage/behaviours/SwitchBehaviours.h"

namespace ZM::LK::Core {

void RegisterShowingBehaviours() {
  using namespace Lesson;
  // The background change is registered in three variants, each as a class of its own.
  engine::RegisterClasses<ActiveBehaviour, EnableBehaviour, EnableMultiBehaviour, HideObjectBehavior,
                          ChangeAlphaBehaviour, ChangeColorBehaviour, ChangeSceneNodeColorBehavior,
                          ChangeBackgroundBehaviour, ChangeBackgroundImmediately, PlayEffectBehaviour,
                          ChangeBackgroundLerpBehaviour>();
}

}  // namespace ZM::LK::Core
