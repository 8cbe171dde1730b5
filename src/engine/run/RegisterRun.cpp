/*
 * Registers the BackKey class with the engine.
 */
#include "engine/fields/RegisterClass.h"
#include "engine/run/BackKey.h"

void RegisterRun() {
  using namespace engine;
  RegisterClasses<BackKey>();
}
