#include "engine/fields/RegisterClass.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/AudioLibrary.h"
#include "lesson/sound/GeneralSoundPlayer.h"
#include "lesson/sound/MusicPlayer.h"
#include "lesson/sound/RecordExcelAsset.h"

void RegisterLessonSound() {
  using namespace ZM::LK::Core;
  engine::RegisterClasses<ActivitySoundManager, ActivitySoundCollecter, GeneralSoundPlayer, MusicPlayer, AudioLibrary,
                          Inkleaf::RecordExcelAsset>();
}
