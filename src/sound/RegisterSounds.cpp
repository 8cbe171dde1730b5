/*
 * Registers the sound classes with the engine and then adds the sound words.
 */
#include "sound/RegisterSounds.h"

#include "engine/fields/RegisterClass.h"
#include "sound/GeneralUISoundPlayer.h"
#include "sound/SoundWords.h"
#include "sound/UISound.h"

namespace Inkleaf {

void RegisterSounds() {
  engine::RegisterClasses<SoundInfo, SoundList, SoundPlayer, GeneralUISoundPlayer, UISound>();
  AddSoundWords();
}

}  // namespace Inkleaf
