#include "engine/fields/RegisterClass.h"
#include "lesson/stage/effects/LessonReward.h"
#include "lesson/stage/effects/LessonShutterEffect.h"

namespace ZM::LK::Core {

void RegisterStageEffects() { engine::RegisterClasses<LessonReward, LessonShutterEffect>(); }

}  // namespace ZM::LK::Core
