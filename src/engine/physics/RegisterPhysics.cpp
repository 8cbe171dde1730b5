/*
 * Registers the physics component with the engine's class registry.
 */
#include "engine/fields/RegisterClass.h"
#include "engine/physics/Body2D.h"

void RegisterPhysics() {
  using namespace engine;
  RegisterClasses<Body2D>();
}
