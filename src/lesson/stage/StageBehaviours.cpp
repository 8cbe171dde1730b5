#include "lesson/stage/StageBehaviours.h"

#include "engine/fields/Enum.h"

namespace ZM::LK::Core {

void LessonUtilsHolderBehaviour::DoMyInteractLogic() {
  Required(utilsHolder, "utilsHolder").TimelineStart(engine::EnumName(eventType), param);
  FinishAfter(duration);
}

void MoveCameraBehaviour::DoMyInteractLogic() {
  LessonUtils* stage = LessonUtils::Instance();
  if (!stage) return DoMyInteractFinish();
  stage->MoveCamera(position, duration, engine::Bind(this, &MoveCameraBehaviour::DoMyInteractFinish));
}

}  // namespace ZM::LK::Core
