#include "engine/fields/RegisterClass.h"
#include "lesson/behaviours/BounceBehaviour.h"
#include "activities/general/attach/ExchangeDragItemBehaviour.h"
#include "lesson/behaviours/FerrisWheelBehaviour.h"
#include "lesson/behaviours/MoveBehaviours.h"
#include "lesson/behaviours/PopupBehaviour.h"
#include "lesson/behaviours/WalkBehaviour.h"
#include "activities/general/drag/LessonDragItem.h"

namespace ZM::LK::Core {

void RegisterMovingBehaviours() {
  using namespace Lesson;
  engine::RegisterClasses<BounceBehaviour, MoveBehaviour, MovePathBehavior, PopupBehaviour, SwitchPostionBehaviour,
                          LessonDragItem, ExchangeDragItemBehaviour, WalkBehaviour, FerrisWheelBehaviour>();
}

}  // namespace ZM::LK::Core
