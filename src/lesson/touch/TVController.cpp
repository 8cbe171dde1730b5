#include "lesson/touch/TVController.h"

#include "common/collections/CommonCollections.h"
#include "engine/scene/World.h"
#include "engine/window/Keys.h"

#include <glm/geometric.hpp>

namespace ZM::LK::Core {

TVController& TVController::Instance() { return engine::World::Get().Persistent<TVController>("TVController"); }

void TVController::AddTarget(ITVControllTarget& target) {
  Inkleaf::CommonUtils::AddNoRepeat(Instance().targets, engine::Ref<ITVControllTarget>(&target));
}
void TVController::RemoveTarget(ITVControllTarget& target) { std::erase(Instance().targets, &target); }

void TVController::OnFrame() {
  using engine::Keys;
  std::erase(targets, nullptr);
  if (!currentPointingTarget && !targets.empty()) currentPointingTarget = targets.front();
  if (Keys::WentDown("Left")) TryMovePointerTo({-1, 0});
  if (Keys::WentDown("Right")) TryMovePointerTo({1, 0});
  if (Keys::WentDown("Up")) TryMovePointerTo({0, 1});
  if (Keys::WentDown("Down")) TryMovePointerTo({0, -1});
  if (Keys::WentDown("Return") && currentPointingTarget) currentPointingTarget->OnTouch();
}

void TVController::TryMovePointerTo(glm::vec2 direction) {
  if (!currentPointingTarget) return;
  const glm::vec2 from = currentPointingTarget->GetPosition();
  engine::Ref<ITVControllTarget> nearest;
  float least = 0;
  for (const auto& target : targets) {
    if (!target || target == currentPointingTarget) continue;
    const float distance = glm::dot(target->GetPosition() - from, direction);
    if (distance > 0 && (!nearest || distance < least)) nearest = target, least = distance;
  }
  if (nearest) currentPointingTarget = nearest;
}

}  // namespace ZM::LK::Core
