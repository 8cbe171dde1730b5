#include "app/Classes.h"

#include "engine/run/RegisterRun.h"

void RegisterAllClasses() {
  engine::RegisterRun();
}
