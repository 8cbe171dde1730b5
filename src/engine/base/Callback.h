#pragma once

#include "engine/base/Owner.h"

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <type_traits>

namespace engine {

/// How an argument is passed to several handlers: small values by value, others without a copy.
template <class T>
using Pass = std::conditional_t<std::is_reference_v<T> || std::is_scalar_v<T>, T, const T&>;

/// A function to call later, for instance when a result arrives. It does nothing once its owner is destroyed.
/// Exceptions of the called code are logged and end there. Two callbacks for the same object and method are equal;
/// one made from a lambda is equal only to its copies. An empty one may be called.
///
///     request.onDone = Bind(this, &Page::OnLoaded);
///     request.onDone = Bind(this, [this](bool ok) { … });
template <class... Args>
class Callback {
 public:
  Callback() = default;
  Callback(std::nullptr_t) {}

  template <class O, class C, class R, class... P>
  Callback(O* owner, R (C::*called)(P...)) {
    SetOwner(owner);
    SetMethod(static_cast<C*>(owner), called);
  }
  template <class O, class C, class R, class... P>
  Callback(const O* owner, R (C::*called)(P...) const) {
    SetOwner(owner);
    SetMethod(static_cast<C*>(const_cast<O*>(owner)), called);
  }

  template <class O, class F>
    requires std::is_invocable_v<F&, Pass<Args>...>
  Callback(O* owner, F function) : functor(std::make_shared<F>(std::move(function))) {
    SetOwner(owner);
    invoke = [](const Callback& self, Pass<Args>... args) {
      std::invoke(*static_cast<F*>(self.functor.get()), args...);
    };
  }

  /// A function without an owner.
  Callback(void (*function)(Args...)) {
    if (!function) return;
    std::memcpy(method.data(), &function, sizeof function);
    invoke = [](const Callback& self, Pass<Args>... args) {
      void (*called)(Args...);
      std::memcpy(&called, self.method.data(), sizeof called);
      called(args...);
    };
  }

  void operator()(Pass<Args>... args) const {
    if (!Callable()) return;
    const LifeHold keepOwner = life;
    const std::shared_ptr<void> keepFunctor = functor;  // the call may replace this very callback
    try {
      invoke(*this, args...);
    } catch (...) {
      ReportError(keepOwner.Alive());
    }
  }

  /// Whether it is set and its owner still exists.
  explicit operator bool() const { return Callable(); }
  bool OwnedBy(const Owner* owner) const { return life && life.Alive() == owner; }

  friend bool operator==(const Callback& a, const Callback& b) {
    return a.invoke == b.invoke && a.object == b.object && a.method == b.method && a.functor == b.functor;
  }

 private:
  template <class... Other>
  friend class Event;

  /// Doesn't know the owner's class, so that callbacks made through a base and a derived class are equal.
  template <class C, class M>
  void SetMethod(C* self, M called) {
    static_assert(sizeof(M) <= sizeof method);
    object = self;
    std::memcpy(method.data(), &called, sizeof called);
    invoke = [](const Callback& self, Pass<Args>... args) {
      M what;
      std::memcpy(&what, self.method.data(), sizeof what);
      if constexpr (std::is_invocable_v<M, C*, Pass<Args>...>) {
        (static_cast<C*>(self.object)->*what)(args...);
      } else {
        (static_cast<C*>(self.object)->*what)();  // for a handler that takes no arguments
      }
    };
  }

  template <class O>
  void SetOwner(O* owner) {
    if constexpr (std::is_base_of_v<Owner, O>) {
      life = static_cast<const Owner*>(owner)->SharedLife();
    } else {
      static_assert(std::is_base_of_v<Owner, O>, "a callback's owner derives from engine::Owner");
    }
  }

  bool Callable() const { return invoke && (!life || life.Alive()); }

  void (*invoke)(const Callback&, Pass<Args>...) = nullptr;
  LifeHold life;
  void* object = nullptr;
  std::array<std::uintptr_t, 2> method{};
  std::shared_ptr<void> functor;
};

namespace detail {
/// Converts to the type of Callback that is needed.
template <class O, class F>
struct Bound {
  O* owner;
  F function;
  template <class... Args>
  operator Callback<Args...>() const {
    return Callback<Args...>(owner, function);
  }
};
}  // namespace detail

/// Creates a callback: Bind(this, &Page::OnLoaded) or Bind(this, [this](…) { … }).
template <class O, class F>
detail::Bound<O, F> Bind(O* owner, F function) {
  return {owner, std::move(function)};
}

}  // namespace engine
