/*
 * Registers the behaviours that move, swap, bounce or pop up objects, together with the draggable
 * item, in a single call.
 */
#include "engine/fields/RegisterClass.h"
#include "lesson/stage/behaviours/BounceBehaviour.h"
#include "lesson/stage/behaviours/ExchangeDragItemBehaviour.h"
#include "lesson/stage/behaviours/FerrisWheelBehaviour.h"
#include "lesson/stage/behaviours/MoveBehaviours.h"
#include "lesson/stage/behaviours/PopupBehaviour.h"
#include "lesson/stage/behaviours/WalkBehaviour.h"
#include "lesson/stage/drag/LessonDragItem.h"

namespace ZM::LK::Core {

void RegisterMovingBehaviours() {
  using namespace Lesson;
  // MoveBehaviour and MovePathBehavior are listed separately, as each concrete class needs its own
  // entry.
  engine::RegisterClasses<BounceBehaviour, MoveBehaviour, MovePathBehavior, PopupBehaviour, SwitchPostionBehaviour,
                          LessonDragItem, ExchangeDragItemBehaviour, WalkBehaviour, FerrisWheelBehaviour>();
}

}  // namespace ZM::LK::Core
