#include "engine/sound/RegisterSound.h"

#include "engine/assets/Prefetch.h"
#include "engine/fields/RegisterClass.h"
#include "engine/sound/AudioSource.h"

namespace engine {

void RegisterSound() {
  Prefetch::AddKind<AudioClip>();
  RegisterClasses<AudioSource>();
}

}  // namespace engine
