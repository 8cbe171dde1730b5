/*
 * Registers the sound data, the sound players and UISound with the engine.
 */
#include "engine/fields/RegisterClass.h"
#include "sound/GeneralUISoundPlayer.h"
#include "sound/UISound.h"

void RegisterSoundPlayer() {
  using namespace Inkleaf;
  engine::RegisterClasses<SoundInfo, SoundList, SoundPlayer, GeneralUISoundPlayer, UISound>();
}
