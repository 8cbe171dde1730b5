#include "engine/physics/Body2D.h"

#include "engine/physics/Physics.h"
#include "engine/scene/World.h"

namespace engine {

void Body2D::OnEnabled() {
  force = {0, 0};  // forces added while it was disabled don't count
  World::Get().Part<Physics>().Add(*this);
}

void Body2D::OnDisabled() { World::Get().Part<Physics>().Remove(*this); }

}  // namespace engine
