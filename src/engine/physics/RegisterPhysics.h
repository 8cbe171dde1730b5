#pragma once

namespace engine {

void RegisterPhysics();

}  // namespace engine
