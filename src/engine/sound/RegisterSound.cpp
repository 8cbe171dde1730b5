#include "engine/sound/RegisterSound.h"

#include "engine/fields/RegisterClass.h"
#include "engine/sound/AudioSource.h"

namespace engine {

void RegisterSound() { RegisterClasses<AudioSource>(); }

}  // namespace engine
