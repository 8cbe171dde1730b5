#pragma once

#include "engine/base/Owner.h"
#include "engine/base/TypeName.h"

#include <stdexcept>
#include <string_view>
#include <type_traits>

namespace engine {

/// Thrown when something that is needed doesn't exist. The text names it.
class MissingReference : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

[[noreturn]] void ThrowEmptyRef(std::string_view type, bool wasSet);

/// A reference to an object, a component or any other Owner, also through one of its interfaces. It becomes null when
/// the target is destroyed; using it then throws an error that names the type.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ref(U* to) : target(to), life(to ? LifeOf(*to) : LifeHold()) {}
  template <class U>
    requires std::is_convertible_v<U*, T*> && (!std::is_same_v<U, T>)
  Ref(const Ref<U>& other) : target(other.Get()), life(other.life) {}

  /// The target, or null.
  T* Get() const { return life.Alive() ? target : nullptr; }
  explicit operator bool() const { return life.Alive() != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!life.Alive()) [[unlikely]]
      ThrowEmptyRef(TypeName<T>(), static_cast<bool>(life));
    return *target;
  }

  friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
  friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

  /// The target as an owner, whatever T is.
  Owner* AsOwner() const { return life.Alive(); }
  /// Points to the same base or interface of another object of the same class.
  void Aim(Owner* other) {
    const Owner* old = life.Alive();
    if (!old || !other) return;
    target = reinterpret_cast<T*>(reinterpret_cast<std::uintptr_t>(other) + reinterpret_cast<std::uintptr_t>(target) -
                                  reinterpret_cast<std::uintptr_t>(old));
    life = other->SharedLife();
  }

 private:
  template <class U>
  friend class Ref;

  template <class U>
  static LifeHold LifeOf(const U& to) {
    if constexpr (std::is_base_of_v<Owner, U>) {
      return to.SharedLife();
    } else {
      const auto* owner = dynamic_cast<const Owner*>(&to);
      if (!owner) throw std::logic_error(std::string(TypeName<U>()) + " is held by a Ref, but the object is no Owner");
      return owner->SharedLife();
    }
  }

  T* target = nullptr;
  LifeHold life;
};

template <class T>
Ref(T*) -> Ref<T>;

}  // namespace engine
