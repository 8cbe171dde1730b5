#include "engine/fields/RegisterClass.h"
#include "lesson/stage/background/LessonBackgroundLoader.h"

namespace ZM::LK::Core {

void RegisterBackground() { engine::RegisterClasses<LessonBackground, CustomBackground, LessonBackgroundLoader>(); }

}  // namespace ZM::LK::Core
