#pragma once

#include "engine/base/Callback.h"

#include <stdexcept>
#include <string>
#include <type_traits>
#include <variant>
#include <vector>

namespace engine {

/// A callback that receives one text, in a later frame.
using NativeAnswer = Callback<std::string>;

/// A parameter or result of a native call.
using NativeValue = std::variant<std::monostate, bool, double, std::string, std::vector<std::string>, NativeAnswer>;

template <class T>
NativeValue ToNative(const T& value) {
  if constexpr (std::is_same_v<T, bool>) {
    return value;
  } else if constexpr (std::is_arithmetic_v<T>) {
    return static_cast<double>(value);
  } else if constexpr (std::is_convertible_v<const T&, std::string>) {
    return std::string(value);
  } else {
    return NativeValue(value);
  }
}

/// Throws if the value has another type.
template <class T>
T FromNative(const NativeValue& value) {
  constexpr bool kNumber = std::is_arithmetic_v<T> && !std::is_same_v<T, bool>;
  if (const auto* held = std::get_if<std::conditional_t<kNumber, double, T>>(&value)) return static_cast<T>(*held);
  throw std::invalid_argument("an argument is of another kind");
}

}  // namespace engine
