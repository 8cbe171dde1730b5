#pragma once

#include "engine/fields/Classes.h"
#include "engine/fields/ReadField.h"

// Registers classes with their fields and operations. Included only by the Register….cpp files.

namespace engine {
namespace detail {

template <class T>
void AddBases(std::vector<std::type_index>& bases) {
  if constexpr (boost::describe::has_describe_bases<T>::value) {
    boost::mp11::mp_for_each<boost::describe::describe_bases<T, boost::describe::mod_any_access>>([&](auto base) {
      using B = typename decltype(base)::type;
      bases.emplace_back(typeid(B));
      AddBases<B>(bases);
    });
  }
}

template <class T>
bool Takes(const WiredValue& with) {
  if constexpr (std::is_same_v<T, bool>) {
    return std::holds_alternative<bool>(with);
  } else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
    return std::holds_alternative<double>(with);
  } else {
    return std::holds_alternative<std::string>(with);
  }
}

template <class T>
T Unpack(const WiredValue& with) {
  if constexpr (std::is_same_v<T, bool>) {
    return std::get<bool>(with);
  } else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
    return static_cast<T>(std::get<double>(with));
  } else {
    return T(std::get<std::string>(with));
  }
}

template <class T, auto method, class R, class C>
void AddOperation(std::vector<OperationInfo>& all, std::string_view name, R (C::*)()) {
  all.push_back({name, [](Owner& object, const WiredValue&) { (void)(static_cast<T&>(object).*method)(); },
                 [](const WiredValue& with) { return std::holds_alternative<std::monostate>(with); }});
}
template <class T, auto method, class R, class C, class A>
void AddOperation(std::vector<OperationInfo>& all, std::string_view name, R (C::*)(A)) {
  using Value = std::remove_cvref_t<A>;
  all.push_back(
      {name,
       [](Owner& object, const WiredValue& with) { (void)(static_cast<T&>(object).*method)(Unpack<Value>(with)); },
       &Takes<Value>});
}

template <class T, auto field>
FieldInfo MakeField(std::string_view name) {
  using Field = std::remove_cvref_t<decltype(std::declval<T&>().*field)>;
  FieldInfo info{};
  info.name = name;
  info.read = [](Owner& object, const json::value& from, FieldReader& reader) {
    ReadField(static_cast<T&>(object).*field, from, reader);
  };
  info.copy = [](Owner& to, const Owner& from) { static_cast<T&>(to).*field = static_cast<const T&>(from).*field; };
  if constexpr (HoldsRefs<Field>::value) {
    info.reaim = [](Owner& object) { Reaim(static_cast<T&>(object).*field); };
  }
  if constexpr (requires(Field& ref) { AcceptInto(ref); }) {
    info.findByName = [](Owner& object, FieldReader& reader, std::string_view called) {
      reader.ResolveByName(called, AcceptInto(static_cast<T&>(object).*field));
    };
  }
  return info;
}

/// The fields and operations of T, those of its bases first. They are reached through the class that declares them,
/// so that the compiler makes them once and not for each class that inherits them; `Through` is another class only
/// where T is no Owner.
template <class T, class Through>
void AddMembers(ClassInfo& info) {
  if constexpr (boost::describe::has_describe_members<T>::value) {
    using namespace boost::describe;
    [&]<template <class...> class List, class... Base>(List<Base...>) {
      (AddMembers<typename Base::type,
                  std::conditional_t<std::is_base_of_v<Owner, typename Base::type>, typename Base::type, Through>>(
           info),
       ...);
    }(describe_bases<T, mod_any_access>());
    [&]<template <class...> class List, class... Field>(List<Field...>) {
      if (sizeof...(Field) > 0) info.mainField = info.fields.size();
      (info.fields.push_back(MakeField<Through, Field::pointer>(Field::name)), ...);
    }(describe_members<T, mod_public>());
    [&]<template <class...> class List, class... Method>(List<Method...>) {
      (AddOperation<Through, Method::pointer>(info.operations, Method::name, Method::pointer), ...);
    }(describe_members<T, mod_public | mod_function>());
  }
}

}  // namespace detail

/// Registers one class: a component, a data asset, or a plain class that is found by its interface.
template <class T>
void RegisterClass() {
  static_assert(std::is_base_of_v<Owner, T>, "a class that is made by name derives from engine::Owner");
  static_assert(boost::describe::has_describe_bases<T>::value, "write ENGINE_DESCRIBE after the class");
  ClassInfo& info = ClassOf<T>();
  if (info.registered) return;
  detail::AddBases<T>(info.bases);
  detail::AddMembers<T, T>(info);
  Classes::Add(info);
}

/// RegisterClasses<Gate, Bird, Snail>();
template <class... T>
void RegisterClasses() {
  (RegisterClass<T>(), ...);
}

}  // namespace engine
