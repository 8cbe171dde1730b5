#pragma once

#include <cstdint>
#include <cstring>
#include <functional>
#include <optional>
#include <string>
#include <type_traits>

namespace engine {

/// One number for many values, to tell quickly whether they are still the same. Not for files or secrets.
class Hasher {
 public:
  /// Accepts numbers, strings, optionals, and structs without padding.
  template <class... T>
  Hasher& Add(const T&... values) {
    (AddOne(values), ...);
    return *this;
  }
  std::uint64_t Value() const { return state; }

 private:
  template <class T>
  void AddOne(const T& value) {
    static_assert(std::is_trivially_copyable_v<T>);
    std::uint64_t words[(sizeof value + 7) / 8] = {};
    std::memcpy(words, &value, sizeof value);
    for (const std::uint64_t word : words) {
      state = (state ^ word) * 0x9E3779B97F4A7C15u;
      state ^= state >> 32;
    }
  }
  template <class T>
  void AddOne(const std::optional<T>& value) {
    AddOne(value.has_value());
    if (value) AddOne(*value);
  }
  void AddOne(const std::string& text) { AddOne(std::hash<std::string>()(text)); }

  std::uint64_t state = 1;
};

}  // namespace engine
