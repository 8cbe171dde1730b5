#include "engine/assets/Prefetch.h"
#include "engine/fields/RegisterClass.h"
#include "engine/sound/AudioSource.h"

void RegisterSound() {
  using namespace engine;
  Prefetch::AddKind<AudioClip>();
  RegisterClasses<AudioSource>();
}
