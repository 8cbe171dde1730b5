#pragma once

#include "engine/base/Event.h"
#include "engine/base/Ref.h"
#include "engine/scene/FieldInfo.h"

#include <vector>

namespace engine {

class Component;
class SceneObject;

/// A call that an author wired to an event: "Door:Open", or { "call": "Door:Open", "with": 3 }.
struct WiredCall {
  Ref<Component> target;
  const OperationInfo* operation = nullptr;
  WiredValue with;

  void Make() const;

  /// Aims at the first component of an object that can do it: "Open", or "Gate.Open" where several can.
  bool Aim(const SceneObject& at, std::string_view call);
};

/// An event to which authors can wire operations of components. Those are called first; copies of a
/// component keep them, aimed at the copied tree, and forget the handlers that code has added.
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
