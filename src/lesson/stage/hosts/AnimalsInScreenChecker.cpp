#include "lesson/stage/hosts/AnimalsInScreenChecker.h"

#include "engine/scene/World.h"
#include "engine/stage/Camera.h"

namespace ZM::LK::Core {

bool AnimalsInScreenChecker::IsInScreen(glm::vec3 position, int layer) {
  return std::ranges::any_of(engine::World::Get().FindAll<engine::Camera>(), [&](const engine::Camera* camera) {
    const glm::vec2 away = glm::abs(glm::vec2(position - camera->GetTransform().Position()));
    const glm::vec2 reach = camera->HalfView() + ANIMAL_HALF_SIZE;
    return camera->IsRunning() && (camera->LayerMask() >> layer & 1) && away.x < reach.x && away.y < reach.y;
  });
}

}  // namespace ZM::LK::Core
