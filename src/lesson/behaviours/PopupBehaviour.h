#pragma once

#include "engine/tween/Tween.h"
#include "lesson/chains/FinishListener.h"

#include <glm/vec3.hpp>

namespace ZM::LK::Lesson {

/// Lets an object pop up, and fold away when it is started again.
class PopupBehaviour : public Core::InteractBehaviourTrigger {
 public:
  void Initialize() { DoInitialize(); }
  void DoInitialize() override;
  void DoMyInteractLogic() override;
  engine::Tween Show(double delay, engine::Callback<> callback);
  engine::Tween Hide(double delay, engine::Callback<> callback);
  void KillTween();

 private:
  engine::Tween Spring(bool up);

  bool recorded = false;
  bool inverse = false;  // whether the object is shown
  glm::vec3 originalScale{1}, hideScale{0};
};
ENGINE_DESCRIBE(PopupBehaviour, (Core::InteractBehaviourTrigger), ())

}  // namespace ZM::LK::Lesson
