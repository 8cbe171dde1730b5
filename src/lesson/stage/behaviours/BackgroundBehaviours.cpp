#include "lesson/stage/behaviours/BackgroundBehaviours.h"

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

}  // namespace ZM::LK::Lesson
