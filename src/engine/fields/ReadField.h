#pragma once

#include "engine/assets/Resources.h"
#include "engine/base/Color.h"
#include "engine/fields/Describe.h"
#include "engine/fields/Enum.h"
#include "engine/fields/FieldReader.h"
#include "engine/fields/WiredEvent.h"
#include "engine/scene/SceneObject.h"

#include <boost/describe/bases.hpp>
#include <boost/describe/members.hpp>
#include <boost/mp11/list.hpp>

#include <array>
#include <map>
#include <optional>
#include <vector>

// Converts JSON values to fields. Included only where classes are registered.

namespace engine {

namespace json = boost::json;

// Functions that read a JSON value without including the JSON library's headers.
bool IsList(const json::value& value);
bool IsRecord(const json::value& value);
bool IsNull(const json::value& value);
std::size_t ListSize(const json::value& value);
const json::value& ListItem(const json::value& value, std::size_t index);
void ForEachMember(const json::value& record, const std::function<void(std::string_view, const json::value&)>& call);
const std::string* TextOf(const json::value& value, std::string& buffer);

void ReadField(bool& to, const json::value& from, FieldReader& reader);
void ReadField(std::string& to, const json::value& from, FieldReader& reader);
void ReadField(glm::vec2& to, const json::value& from, FieldReader& reader);
void ReadField(glm::vec3& to, const json::value& from, FieldReader& reader);
void ReadField(glm::vec4& to, const json::value& from, FieldReader& reader);
void ReadField(Color& to, const json::value& from, FieldReader& reader);
void ReadField(WiredValue& to, const json::value& from, FieldReader& reader);
bool ReadNumber(double& to, double least, double most, bool whole, const json::value& from, FieldReader& reader);
bool ReadWhole(std::int64_t& to, const json::value& from, FieldReader& reader);  // exact to the last digit

template <class T>
concept Number = std::is_arithmetic_v<T> && !std::is_same_v<T, bool>;
template <class T>
constexpr bool IsPlain = std::is_arithmetic_v<T> || std::is_enum_v<T> || std::is_same_v<T, std::string>;
template <class T>
concept Record = std::is_class_v<T> && boost::describe::has_describe_members<T>::value;

template <Number T>
void ReadField(T& to, const json::value& from, FieldReader& reader) {
  if constexpr (std::is_same_v<T, std::int64_t>) {
    ReadWhole(to, from, reader);
    return;
  }
  double number = 0;
  constexpr bool whole = std::is_integral_v<T>;
  if (ReadNumber(number, static_cast<double>(std::numeric_limits<T>::lowest()),
                 static_cast<double>(std::numeric_limits<T>::max()), whole, from, reader)) {
    to = static_cast<T>(number);
  }
}

template <class T>
  requires std::is_enum_v<T>
void ReadField(T& to, const json::value& from, FieldReader& reader) {
  if constexpr (boost::describe::has_describe_enumerators<T>::value) {
    std::string buffer;
    if (const std::string* name = TextOf(from, buffer)) {
      if (const auto found = EnumFromName<T>(*name)) {
        to = *found;
        return;
      }
      std::string names;
      for (T one : EnumValues<T>()) names += (names.empty() ? "" : ", ") + EnumName(one);
      reader.Fault("\"" + *name + "\" is none of " + names);
      return;
    }
  }
  std::underlying_type_t<T> number{};
  ReadField(number, from, reader);
  to = static_cast<T>(number);
}

template <class T>
void ReadField(Ref<T>& to, const json::value& from, FieldReader& reader);
template <class T>
void ReadField(Asset<T>& to, const json::value& from, FieldReader& reader);
template <class T>
void ReadField(std::vector<T>& to, const json::value& from, FieldReader& reader);
template <class T, std::size_t N>
void ReadField(std::array<T, N>& to, const json::value& from, FieldReader& reader);
template <class T>
void ReadField(std::optional<T>& to, const json::value& from, FieldReader& reader);
template <class T>
void ReadField(std::map<std::string, T>& to, const json::value& from, FieldReader& reader);
template <class... Args>
void ReadField(WiredEvent<Args...>& to, const json::value& from, FieldReader& reader);
template <Record T>
void ReadField(T& to, const json::value& from, FieldReader& reader);

/// Fills a Ref from an object that an author named.
template <class T>
FieldReader::Accept AcceptInto(Ref<T>& to) {
  return [&to](SceneObject& object, Component* exactly) {
    if constexpr (std::is_same_v<T, SceneObject>) {
      to = &object;
    } else {
      to = exactly ? dynamic_cast<T*>(exactly) : object.Get<T>();
    }
    return static_cast<bool>(to);
  };
}

template <class T>
void ReadField(Ref<T>& to, const json::value& from, FieldReader& reader) {
  std::string buffer;
  to = nullptr;
  if (IsNull(from)) return;
  if (const std::string* text = TextOf(from, buffer)) {
    reader.Resolve(*text, AcceptInto(to), ShortName(TypeName<T>()));
  } else {
    reader.Expected("the name of an object", from);
  }
}

template <class T>
void ReadField(Asset<T>& to, const json::value& from, FieldReader& reader) {
  std::string buffer;
  to = nullptr;
  if (IsNull(from)) return;
  if (const std::string* path = TextOf(from, buffer)) {
    if (path->empty()) return;
    to = Resources::Load<T>(*path);
    if (to) return;
    to = Asset<T>(nullptr, *path);  // empty, but it knows what was meant
    reader.Fault("there is no " + std::string(ShortName(TypeName<T>())) + " \"" + *path + "\"");
    return;
  }
  if constexpr (std::is_base_of_v<DataAsset, T> && !std::is_abstract_v<T> && Record<T>) {
    auto made = std::make_shared<T>();  // written in place
    ReadField(*made, from, reader);
    to = Asset<T>(std::move(made));
  } else {
    reader.Expected("the path of a " + std::string(ShortName(TypeName<T>())), from);
  }
}

template <class T>
void ReadField(std::vector<T>& to, const json::value& from, FieldReader& reader) {
  if (reader.IsFromOutside() && !IsList(from)) return reader.Expected("a list", from);
  to.clear();
  if (!IsList(from)) {
    if (IsNull(from)) return;
    to.resize(1);  // a list of one may do without brackets
    if constexpr (std::is_same_v<T, bool>) {
      bool value = false;
      ReadField(value, from, reader);
      to[0] = value;
    } else {
      ReadField(to[0], from, reader);
    }
    return;
  }
  to.resize(ListSize(from));  // first, since references are filled in later, in place
  for (std::size_t i = 0; i < to.size(); ++i) {
    const FieldReader::Part part(reader, std::to_string(i));
    if constexpr (std::is_same_v<T, bool>) {
      bool value = false;
      ReadField(value, ListItem(from, i), reader);
      to[i] = value;
    } else {
      ReadField(to[i], ListItem(from, i), reader);
    }
  }
}

template <class T, std::size_t N>
void ReadField(std::array<T, N>& to, const json::value& from, FieldReader& reader) {
  if (!IsList(from) || ListSize(from) != N) return reader.Expected("a list of " + std::to_string(N), from);
  for (std::size_t i = 0; i < N; ++i) {
    const FieldReader::Part part(reader, std::to_string(i));
    ReadField(to[i], ListItem(from, i), reader);
  }
}

template <class T>
void ReadField(std::optional<T>& to, const json::value& from, FieldReader& reader) {
  to.reset();
  if (!IsNull(from)) ReadField(to.emplace(), from, reader);
}

template <class T>
void ReadField(std::map<std::string, T>& to, const json::value& from, FieldReader& reader) {
  if (!IsRecord(from)) return reader.Expected("a record", from);
  to.clear();
  ForEachMember(from, [&](std::string_view name, const json::value& value) {
    const FieldReader::Part part(reader, std::string(name));
    ReadField(to[std::string(name)], value, reader);
  });
}

/// `told` has the type of the event's own value.
void ReadCalls(std::vector<WiredCall>& to, const json::value& from, FieldReader& reader, const WiredValue& told);
template <class... Args>
void ReadField(WiredEvent<Args...>& to, const json::value& from, FieldReader& reader) {
  WiredValue told;
  if constexpr (std::is_constructible_v<WiredValue, Args...>) told = WiredValue(std::remove_cvref_t<Args>()...);
  ReadCalls(to.calls, from, reader, told);
}

namespace detail {

template <class T, bool Described = boost::describe::has_describe_members<T>::value>
struct MembersOf {
  using type = boost::mp11::mp_list<>;
};
template <class T>
struct MembersOf<T, true> {
  template <class Base>
  using OfBase = typename MembersOf<typename Base::type>::type;
  using type = boost::mp11::mp_append<
      boost::mp11::mp_apply<
          boost::mp11::mp_append,
          boost::mp11::mp_push_front<
              boost::mp11::mp_transform<OfBase, boost::describe::describe_bases<T, boost::describe::mod_any_access>>,
              boost::mp11::mp_list<>>>,
      boost::describe::describe_members<T, boost::describe::mod_public>>;
};

}  // namespace detail

/// The described data fields of a class, those of its bases first. A base that is not
/// described has none.
template <class T>
using FieldsOf = typename detail::MembersOf<T>::type;

/// Calls f(name, pointer) for each data field of T.
template <class T, class F>
void ForEachField(F f) {
  boost::mp11::mp_for_each<FieldsOf<T>>([&](auto member) { f(std::string_view(member.name), member.pointer); });
}

template <Record T>
void ReadField(T& to, const json::value& from, FieldReader& reader) {
  if (!IsRecord(from)) {
    if (reader.IsFromOutside()) return reader.Expected("a record", from);
    // The first field alone may stand for the whole record, or a list for its first fields: [0.5, 30].
    std::size_t index = 0, given = 1;
    bool inOrder = false;
    ForEachField<T>([&](std::string_view, auto pointer) {
      if (index == 0 && IsPlain<std::remove_cvref_t<decltype(to.*pointer)>> && IsList(from)) {
        inOrder = true;
        given = ListSize(from);
      }
      if (index < given) ReadField(to.*pointer, inOrder ? ListItem(from, index) : from, reader);
      ++index;
    });
    if (given > index) reader.Fault("the list is too long");
    return;
  }
  ForEachMember(from, [&](std::string_view name, const json::value& value) {
    const FieldReader::Part part(reader, std::string(name));
    bool known = false;
    ForEachField<T>([&](std::string_view field, auto pointer) {
      if (field != name) return;
      known = true;
      ReadField(to.*pointer, value, reader);
    });
    if (known || reader.IsFromOutside()) return;
    std::vector<FieldInfo> fields;
    ForEachField<T>([&](std::string_view field, auto) { fields.push_back({.name = field}); });
    reader.NoSuchField(fields);
  });
}

// Reaim points references in a field to the copies of their targets after a tree was copied.
template <class T>
void Reaim(T&) {}
template <class T>
void Reaim(Ref<T>& ref);
template <class T>
void Reaim(std::vector<T>& list);
template <class T>
void Reaim(std::optional<T>& value);
template <class T>
void Reaim(std::map<std::string, T>& map);
template <class T, std::size_t N>
void Reaim(std::array<T, N>& list);
template <class... Args>
void Reaim(WiredEvent<Args...>& event);
template <Record T>
void Reaim(T& record);

template <class T>
void Reaim(Ref<T>& ref) {
  const Owner* target = ref.AsOwner();
  if (target && target->SharedLife().Get()->copy) ref.Aim(target->SharedLife().Get()->copy);
}
template <class T>
void Reaim(std::vector<T>& list) {
  if constexpr (!std::is_same_v<T, bool>) {
    for (T& one : list) Reaim(one);
  }
}
template <class T>
void Reaim(std::optional<T>& value) {
  if (value) Reaim(*value);
}
template <class T>
void Reaim(std::map<std::string, T>& map) {
  for (auto& [name, value] : map) Reaim(value);
}
template <class T, std::size_t N>
void Reaim(std::array<T, N>& list) {
  for (T& one : list) Reaim(one);
}
template <class... Args>
void Reaim(WiredEvent<Args...>& event) {
  for (WiredCall& call : event.calls) Reaim(call.target);
}
template <Record T>
void Reaim(T& record) {
  ForEachField<T>([&](std::string_view, auto pointer) { Reaim(record.*pointer); });
}

/// Whether a type can hold references. Known at compile time, so that most fields are skipped when a tree is copied.
template <class T>
struct HoldsRefs : std::bool_constant<Record<T>> {};
template <class T>
struct HoldsRefs<Ref<T>> : std::true_type {};
template <class T>
struct HoldsRefs<std::vector<T>> : HoldsRefs<T> {};
template <class T>
struct HoldsRefs<std::optional<T>> : HoldsRefs<T> {};
template <class T>
struct HoldsRefs<std::map<std::string, T>> : HoldsRefs<T> {};
template <class T, std::size_t N>
struct HoldsRefs<std::array<T, N>> : HoldsRefs<T> {};
template <class... Args>
struct HoldsRefs<WiredEvent<Args...>> : std::true_type {};

}  // namespace engine
