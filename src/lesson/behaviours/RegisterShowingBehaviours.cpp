#include "engine/fields/RegisterClass.h"
#include "lesson/behaviours/BackgroundBehaviours.h"
#include "lesson/chains/ColorBehaviours.h"
#include "lesson/behaviours/PlayEffectBehaviour.h"
#include "lesson/behaviours/SwitchBehaviours.h"

namespace ZM::LK::Core {

void RegisterShowingBehaviours() {
  using namespace Lesson;
  engine::RegisterClasses<ActiveBehaviour, EnableBehaviour, EnableMultiBehaviour, HideObjectBehavior,
                          ChangeAlphaBehaviour, ChangeColorBehaviour, ChangeSceneNodeColorBehavior,
                          ChangeBackgroundBehaviour, ChangeBackgroundImmediately, PlayEffectBehaviour,
                          ChangeBackgroundLerpBehaviour>();
}

}  // namespace ZM::LK::Core
