#pragma once

#include "engine/base/Owner.h"
#include "engine/base/TypeName.h"
#include "engine/scene/FieldInfo.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <type_traits>
#include <typeindex>
#include <vector>

namespace engine {

class Component;

/// The On… methods that a component class overrides. The engine calls only these.
enum class Calls : std::uint16_t {
  None = 0,
  Started = 1,
  FixedStep = 2,
  Frame = 4,
  LateFrame = 8,
  Application = 16,  // pause, focus, quit
  RectChanged = 32,
};
constexpr Calls operator|(Calls a, Calls b) { return static_cast<Calls>(static_cast<int>(a) | static_cast<int>(b)); }
constexpr bool Has(Calls all, Calls one) { return (static_cast<int>(all) & static_cast<int>(one)) != 0; }

/// How the stage treats a component when it walks through a scene. A class declares its role with `static constexpr
/// StageRole stageRole`; most have none.
enum class StageRole : std::uint8_t { None, Graphic, Group, Canvas, Collider };

/// What the engine knows of a class: how to make one and, once the class is registered, its bases,
/// its fields and its operations by name.
struct ClassInfo {
  std::string_view name;  // "ZM::Base::GenericPopup"
  std::type_index type;
  Calls calls = Calls::None;
  StageRole stageRole = StageRole::None;
  Component* (*makeComponent)() = nullptr;
  Owner* (*make)() = nullptr;

  std::vector<std::type_index> bases;  // direct and indirect, interfaces too
  std::vector<FieldInfo> fields;       // including those of the bases, which come first
  std::size_t mainField = 0;           // index of the field that a single value sets: the first that isn't inherited
  std::vector<OperationInfo> operations;
  bool registered = false;

  ClassInfo(std::string_view called, std::type_index is);
  ~ClassInfo();
  std::string_view ShortName() const { return engine::ShortName(name); }
  bool Is(std::type_index other) const;
};

namespace detail {

// True if T, or a class between it and Base, overrides the method.
#define ENGINE_ANSWERS(method)                                               \
  []<class C>(C*) {                                                          \
    if constexpr (requires { &C::method; }) {                                \
      return !std::is_same_v<decltype(&C::method), decltype(&Base::method)>; \
    } else {                                                                 \
      return true; /* it is private there, so somebody wrote it */           \
    }                                                                        \
  }(static_cast<T*>(nullptr))

template <class T, class Base = Component>
Calls CallsOf() {
  Calls calls = Calls::None;
  if (ENGINE_ANSWERS(OnStarted)) calls = calls | Calls::Started;
  if (ENGINE_ANSWERS(OnFixedStep)) calls = calls | Calls::FixedStep;
  if (ENGINE_ANSWERS(OnFrame)) calls = calls | Calls::Frame;
  if (ENGINE_ANSWERS(OnLateFrame)) calls = calls | Calls::LateFrame;
  if (ENGINE_ANSWERS(OnPause) || ENGINE_ANSWERS(OnFocus) || ENGINE_ANSWERS(OnQuit)) calls = calls | Calls::Application;
  if (ENGINE_ANSWERS(OnRectChanged)) calls = calls | Calls::RectChanged;
  return calls;
}
#undef ENGINE_ANSWERS

template <class T>
ClassInfo MakeClassInfo() {
  ClassInfo info(TypeName<T>(), typeid(T));
  if constexpr (std::is_default_constructible_v<T> && !std::is_abstract_v<T>) {
    if constexpr (std::is_base_of_v<Component, T>) info.makeComponent = [] { return static_cast<Component*>(new T); };
    if constexpr (std::is_base_of_v<Owner, T>) info.make = [] { return static_cast<Owner*>(new T); };
  }
  if constexpr (std::is_base_of_v<Component, T>) info.calls = CallsOf<T>();
  if constexpr (requires { T::stageRole; }) info.stageRole = T::stageRole;
  return info;
}

}  // namespace detail

/// The one ClassInfo of a class.
template <class T>
ClassInfo& ClassOf() {
  static ClassInfo info = detail::MakeClassInfo<T>();
  return info;
}

}  // namespace engine
