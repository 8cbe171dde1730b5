#include "lesson/stage/effects/LessonShutterEffect.h"

namespace ZM::LK::Core {

void LessonShutterEffect::BeginChange() {
  if (!flashRender) flashRender = Object().GetBelow<engine::Graphic>();
  AddSVGs(Required(flashRender, "flashRender"));
  flashRender->SetEnabled(true);
}

}  // namespace ZM::LK::Core
