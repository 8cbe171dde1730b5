#include "engine/fields/WiredEvent.h"

#include "engine/scene/SceneObject.h"

namespace engine {

void WiredCall::Make(const WiredValue& told) const {
  if (!target || !operation || target->IsDestroyed()) return;
  Guarded(target.Get(), [&] { operation->call(*target, operation->accepts(with) ? with : told); });
}

bool WiredCall::Aim(const SceneObject& at, std::string_view call, const WiredValue& told) {
  const auto dot = call.find('.');
  const std::string_view className = call.substr(0, dot == std::string_view::npos ? 0 : dot);
  const std::string_view name = call.substr(dot == std::string_view::npos ? 0 : dot + 1);
  const bool mayTell = std::holds_alternative<std::monostate>(with);
  for (Component* component : at.Components()) {
    if (!className.empty() && component->Class().ShortName() != className) continue;
    for (const OperationInfo& one : component->Class().operations) {
      if (one.name != name || !(one.accepts(with) || (mayTell && one.accepts(told)))) continue;
      target = component;
      operation = &one;
      return true;
    }
  }
  return false;
}

}  // namespace engine
