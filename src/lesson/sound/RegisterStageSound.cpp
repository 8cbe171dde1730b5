#include "engine/fields/RegisterClass.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/AudioLibrary.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/sound/MusicPlayer.h"

namespace ZM::LK::Core {

void RegisterStageSound() {
  engine::RegisterClasses<ActivitySoundManager, ActivitySoundCollecter, GeneralSoundPlayer, MusicPlayer,
                          AudioLibrary>();
}

}  // namespace ZM::LK::Core
