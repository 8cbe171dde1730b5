#include "engine/fields/RegisterClass.h"
#include "lesson/stage/sound/ActivitySoundManager.h"
#include "lesson/stage/sound/AudioLibrary.h"
#include "lesson/stage/sound/GeneralSoundPlayer.h"
#include "lesson/stage/sound/MusicPlayer.h"

namespace ZM::LK::Core {

void RegisterStageSound() {
  engine::RegisterClasses<ActivitySoundManager, ActivitySoundCollecter, GeneralSoundPlayer, MusicPlayer,
                          AudioLibrary>();
}

}  // namespace ZM::LK::Core
