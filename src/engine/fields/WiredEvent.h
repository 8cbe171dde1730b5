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

  /// `told` is the event's value, for an operation that needs one where the template gives none.
  void Make(const WiredValue& told = {}) const;

  /// Finds the first component of an object that has the operation: "Open", or "Gate.Open" if several have it.
  bool Aim(const SceneObject& at, std::string_view call, const WiredValue& told = {});
};

/// An event that templates can connect to operations of components. Those are called first, with the event's value if
/// they need one: whether a toggle is on, a slider's number, a text. Copies of a component keep these connections,
/// pointing into the copied tree, but not the handlers added by code.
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
    WiredValue told;
    if constexpr (std::is_constructible_v<WiredValue, Args...>) told = WiredValue(args...);
    for (std::size_t i = 0; i < calls.size(); ++i) WiredCall(calls[i]).Make(told);
    Event<Args...>::Raise(args...);
  }
  void operator()(Pass<Args>... args) const { Raise(args...); }
};

}  // namespace engine
