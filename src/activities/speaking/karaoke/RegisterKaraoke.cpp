#include "activities/speaking/RegisterSpeaking.h"
#include "activities/speaking/karaoke/KaraokeActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterKaraoke() { engine::RegisterClasses<KaraokeActivity>(); }
