#include "engine/fields/RegisterClass.h"
#include "lesson/stage/sound/ActivitySoundManager.h"

namespace ZM::LK::Core {

void RegisterStageSound() { engine::RegisterClasses<ActivitySoundManager, ActivitySoundCollecter>(); }

}  // namespace ZM::LK::Core
