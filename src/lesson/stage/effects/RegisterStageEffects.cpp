#include "engine/fields/RegisterClass.h"
#include "lesson/stage/effects/LessonReward.h"
#include "lesson/stage/effects/LessonShutterEffect.h"
#include "lesson/stage/effects/LessonSurfingHelper.h"
#include "lesson/stage/effects/LipSyncTrigger.h"
#include "lesson/stage/effects/RiceFall.h"
#include "lesson/stage/effects/ShowUIBehaviour.h"

namespace ZM::LK::Core {

void RegisterStageEffects() {
  engine::RegisterClasses<LessonReward, LessonShutterEffect, Inkleaf::MoveInSinCurve, LessonSurfingHelper, RiceFall,
                          ShowUIBehaviour, LipSyncTrigger>();
}

}  // namespace ZM::LK::Core
