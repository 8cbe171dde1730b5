#include "engine/fields/WiredEvent.h"

#include "engine/scene/SceneObject.h"

namespace engine {

void WiredCall::Make() const {
  if (!target || !operation || target->IsDestroyed()) return;
  Guarded(target.Get(), [this] { operation->call(*target, with); });
}

bool WiredCall::Aim(const SceneObject& at, std::string_view call) {
  const auto dot = call.find('.');
  const std::string_view className = call.substr(0, dot == std::string_view::npos ? 0 : dot);
  const std::string_view name = call.substr(dot == std::string_view::npos ? 0 : dot + 1);
  for (Component* component : at.Components()) {
    if (!className.empty() && component->Class().ShortName() != className) continue;
    for (const OperationInfo& one : component->Class().operations) {
      if (one.name != name || !one.accepts(with)) continue;
      target = component;
      operation = &one;
      return true;
    }
  }
  return false;
}

}  // namespace engine
