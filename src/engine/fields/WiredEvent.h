#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "engine/scene/FieldInfo.h"

#include <vector>

namespace engine {

class Component;
class SceneObject;

/// A call of an operation in a template: "Door:Open", or { "call": "Door:Open", "with": 3 }.
struct WiredCall {
  Ref<Component> target;
  const OperationInfo* operation = nullptr;
  WiredValue with;

  void Make() const;

  /// Finds the first component of an object that has the operation: "Open", or "Gate.Open" if several have it.
  bool Aim(const SceneObject& at, std::string_view call);
};

/// An event that templates can connect to operations of components. Those are called first. Copies of a component
/// keep these connections, pointing into the copied tree, but not the handlers added by code.
template <class... Args>
class WiredEvent : public Event<Args...> {
 public:
  WiredEvent() = default;
  WiredEvent(const WiredEvent& other) : Event<Args...>(), calls(other.calls) {}
  WiredEvent& operator=(const WiredEvent& other) {
    calls = other.calls;
    return *this;
  }

  std::vector<WiredCall> calls;

  bool HasHandlers() const { return !calls.empty() || Event<Args...>::HasHandlers(); }
  void Raise(Pass<Args>... args) const {
    for (std::size_t i = 0; i < calls.size(); ++i) WiredCall(calls[i]).Make();
    Event<Args...>::Raise(args...);
  }
  void operator()(Pass<Args>... args) const { Raise(args...); }
};

}  // namespace engine
