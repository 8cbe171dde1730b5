#include "sound/RegisterSounds.h"

#include "engine/fields/RegisterClass.h"
#include "sound/GeneralUISoundPlayer.h"

namespace Inkleaf {

void RegisterSounds() { engine::RegisterClasses<SoundInfo, SoundList, SoundPlayer, GeneralUISoundPlayer>(); }

}  // namespace Inkleaf
