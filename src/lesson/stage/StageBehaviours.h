#pragma once

#include "lesson/chains/FinishListener.h"
#include "lesson/stage/LessonUtilsHolder.h"
#include "lesson/stage/timeline/IGTimelineEvent.h"

namespace ZM::LK::Core {

/// Sends the stage an event, as a timeline can, and finishes after the given time.
class LessonUtilsHolderBehaviour : public InteractBehaviourTrigger {
 public:
  IGTimelineEvent eventType = IGTimelineEvent::PlaySound;
  std::string param;
  float duration = 0;
  engine::Ref<LessonUtilsHolder> utilsHolder;

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(LessonUtilsHolderBehaviour, (InteractBehaviourTrigger), (eventType, param, duration, utilsHolder))

class MoveCameraBehaviour : public InteractBehaviourTrigger {
 public:
  glm::vec3 position{0};  // z is the camera's size
  float duration = 0;

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(MoveCameraBehaviour, (InteractBehaviourTrigger), (position, duration))

}  // namespace ZM::LK::Core
