#include "engine/fields/RegisterClass.h"
#include "lesson/stage/effects/LessonReward.h"
#include "lesson/stage/effects/LessonShutterEffect.h"
#include "lesson/stage/effects/LessonSurfingHelper.h"
#include "lesson/stage/effects/LipSyncTrigger.h"
#include "lesson/stage/effects/RiceFall.h"
#include "lesson/stage/effects/ShowUIBehaviour.h"

void RegisterEffects() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<LessonReward, LessonShutterEffect, LessonSurfingHelper, RiceFall, ShowUIBehaviour,
                          LipSyncTrigger>();
}
