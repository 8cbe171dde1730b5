#include "engine/fields/RegisterClass.h"
#include "lesson/stage/background/BackgroundTrasition.h"
#include "lesson/stage/background/LessonBackgroundLoader.h"
#include "lesson/stage/background/PracticeBackgroundUtils.h"

namespace ZM::LK::Core {

void RegisterBackground() {
  engine::RegisterClasses<LessonBackground, CustomBackground, LessonBackgroundLoader, PracticeBackgroundUtils,
                          BackgroundTrasition, ZoomInTransition, BambooTransition>();
}

}  // namespace ZM::LK::Core
