#include "engine/physics/RegisterPhysics.h"

#include "engine/fields/RegisterClass.h"
#include "engine/physics/Body2D.h"

namespace engine {

void RegisterPhysics() { RegisterClasses<Body2D>(); }

}  // namespace engine
