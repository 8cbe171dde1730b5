#include "engine/fields/RegisterClass.h"
#include "lesson/stage/background/BackgroundTrasition.h"
#include "lesson/stage/background/LessonBackgroundLoader.h"
#include "lesson/stage/background/PracticeBackgroundUtils.h"

void RegisterBackground() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<LessonBackground, CustomBackground, LessonBackgroundLoader, PracticeBackgroundUtils,
                          BackgroundTrasition, ZoomInTransition, BambooTransition>();
}
