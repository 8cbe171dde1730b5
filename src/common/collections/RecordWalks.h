#pragma once

#include "engine/base/Utf8.h"
#include "engine/fields/ReadField.h"

#include <functional>
#include <set>

// Walks through described records and those inside them. The engine header is heavy: for .cpp files only.

namespace Inkleaf {

/// Marks records whose texts a child reads: struct Word : CharacterHolderAttr { … }.
struct CharacterHolderAttr {};

namespace CommonUtils {
namespace detail {

template <class T>
struct ItemsOf : std::false_type {};
template <class T>
struct ItemsOf<std::vector<T>> : std::true_type {};
template <class T, std::size_t N>
struct ItemsOf<std::array<T, N>> : std::true_type {};

template <class T, class TAttr, bool InLists>
struct RecordWalk {
  const std::function<void(const T&)>& callback;

  template <class Record>
  void Walk(const Record& record, int deep) const {
    if (deep == 0) return;
    engine::ForEachField<Record>([&](std::string_view, auto field) { Visit(record.*field, deep); });
  }

  template <class Value>
  void Visit(const Value& value, int deep) const {
    if constexpr (std::is_same_v<Value, T>) {
      callback(value);
    } else if constexpr (ItemsOf<Value>::value) {
      for (const auto& item : value) {
        if constexpr (!std::is_same_v<std::remove_cvref_t<decltype(item)>, T> || InLists) Visit(item, deep);
      }
    } else if constexpr (requires { *value, static_cast<bool>(value); }) {
      if (value) Visit(*value, deep);  // what a Ref, an Asset or an optional holds
    } else if constexpr (engine::Record<Value> && (std::is_void_v<TAttr> || std::is_base_of_v<TAttr, Value>)) {
      Walk(value, deep - 1);
    }
  }
};

}  // namespace detail

/// Calls back for every T in a record and in the records inside it. With TAttr, inner records count only if they derive
/// from it. `deep` limits the levels; below zero there is no limit.
template <class T, class TAttr = void, class Record>
void CollectDataByAttr(const Record& obj, const std::function<void(const T&)>& callback, int deep) {
  detail::RecordWalk<T, TAttr, true>{callback}.Walk(obj, deep);
}

/// Collects the characters of all texts in a record, and in the records inside it that derive from CharacterHolderAttr.
/// Lists of strings are left out.
template <class Record>
void CollectCharacterByAttr(const Record& obj, std::set<char32_t>& charList, int deep) {
  const std::function<void(const std::string&)> add = [&charList](const std::string& text) {
    for (const char32_t character : engine::utf8::Characters(text)) charList.insert(character);
  };
  detail::RecordWalk<std::string, CharacterHolderAttr, false>{add}.Walk(obj, deep);
}

}  // namespace CommonUtils
}  // namespace Inkleaf
