#pragma once

#include "engine/stage/Graphic.h"
#include "lesson/chains/ColorBehaviours.h"

namespace ZM::LK::Core {

/// The white flash of a photo.
class LessonShutterEffect : public Lesson::ChangeAlphaBehaviour {
 public:
  engine::Ref<engine::Graphic> flashRender;  // default: the first one on the same object or below it

  void Play() { DoMyInteractLogic(); }

 private:
  void BeginChange() override;
  void DoFinishSpecialLogic() override { flashRender->SetEnabled(false); }
};
ENGINE_DESCRIBE(LessonShutterEffect, (Lesson::ChangeAlphaBehaviour), (flashRender, Play))

}  // namespace ZM::LK::Core
