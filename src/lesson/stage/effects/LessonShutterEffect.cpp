#include "lesson/stage/effects/LessonShutterEffect.h"

#include "engine/scene/Time.h"

namespace ZM::LK::Core {

void LessonShutterEffect::Play() {
  if (!flashRender) flashRender = Object().GetBelow<engine::Graphic>();
  StopRoutines();
  Start(Flash());
}

engine::Routine LessonShutterEffect::Flash() {
  flashRender->SetEnabled(true);
  for (float time = 0; time < curve.Length(); time += engine::Time::Delta()) {
    flashRender->tint.a = curve.At(time);
    co_await engine::NextFrame();
  }
  flashRender->SetEnabled(false);
}

}  // namespace ZM::LK::Core
