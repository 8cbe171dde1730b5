#pragma once

#include <boost/describe/enum.hpp>
#include <boost/describe/enumerators.hpp>
#include <boost/mp11/algorithm.hpp>

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace engine {

enum class Letters { Exact, AnyCase };

bool SameName(std::string_view a, std::string_view b, Letters letters);

/// The name of a described enumeration's member; its number where it has none.
template <class E>
std::string EnumName(E value) {
  std::string name = std::to_string(static_cast<long long>(value));
  boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto one) {
    if (one.value == value) name = one.name;
  });
  return name;
}

template <class E>
std::optional<E> EnumFromName(std::string_view name, Letters letters = Letters::Exact) {
  std::optional<E> found;
  boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto one) {
    if (!found && SameName(name, one.name, letters)) found = one.value;
  });
  return found;
}

/// All members in the order in which they were described.
template <class E>
std::vector<E> EnumValues() {
  std::vector<E> all;
  boost::mp11::mp_for_each<boost::describe::describe_enumerators<E>>([&](auto one) { all.push_back(one.value); });
  return all;
}

}  // namespace engine
