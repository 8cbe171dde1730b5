#include "sound/RegisterSounds.h"

#include "engine/fields/RegisterClass.h"
#include "sound/GeneralUISoundPlayer.h"
#include "sound/SoundWords.h"

namespace Inkleaf {

void RegisterSounds() {
  engine::RegisterClasses<SoundInfo, SoundList, SoundPlayer, GeneralUISoundPlayer>();
  AddSoundWords();
}

}  // namespace Inkleaf
