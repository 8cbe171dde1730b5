#include "lesson/behaviours/BackgroundBehaviours.h"

#include "engine/scene/Time.h"

#include <algorithm>

namespace ZM::LK::Lesson {

void ChangeBackgroundBehaviour::DoMyInteractLogic() {
  if (Util) Util->ChangeBackground(BackgroundName);
  FinishAfter(0.5);
}

void ChangeBackgroundImmediately::DoMyInteractLogic() {
  Core::LessonUtils* stage = Core::LessonUtils::Instance();
  if (stage && stage->BackgroundLoader())
    stage->BackgroundLoader()->ChangeBackgroundImmediately(lessonBackgroundType, PureColor, decoType);
  DoMyInteractFinish();
}

engine::Routine ChangeBackgroundLerpBehaviour::Blend() {
  for (float time = 0; const Core::LessonUtils* stage = Core::LessonUtils::Instance(); time += engine::Time::Delta()) {
    stage->backgroundLoader->ChangeCurrentBackgroundLerp(
        std::clamp(curve.At(std::min(time, curve.Length())), 0.f, 1.f));
    if (time >= curve.Length()) break;
    co_await engine::NextFrame();
  }
}

}  // namespace ZM::LK::Lesson
