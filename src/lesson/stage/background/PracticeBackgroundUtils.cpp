#include "lesson/stage/background/PracticeBackgroundUtils.h"

#include "lesson/stage/LessonUtils.h"

namespace ZM::LK::Core {

void PracticeBackgroundUtils::ChangeBackground() {
  const LessonUtils* stage = LessonUtils::Instance();
  if (stage && stage->BackgroundLoader())
    stage->BackgroundLoader()->ChangeBackgroundImmediately(lessonBackgroundType, PureColor, decoType);
}

void PracticeBackgroundUtils::CopyValue(const PracticeBackgroundUtils& target) {
  lessonBackgroundType = target.lessonBackgroundType;
  PureColor = target.PureColor;
  decoType = target.decoType;
}

}  // namespace ZM::LK::Core
