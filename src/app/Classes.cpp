#include "app/Classes.h"

#include "engine/run/RegisterRun.h"
#include "engine/sound/RegisterSound.h"

void RegisterAllClasses() {
  engine::RegisterRun();
  engine::RegisterSound();
}
