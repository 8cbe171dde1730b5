#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Small values by key, kept from one run to the next. Changes are written to disk within a second.
struct Preferences {
  /// False if there are preferences that this user may not read. Nothing can be saved then.
  static bool AreReadable();
  static bool Has(std::string_view key);
  /// The value, or the given default if there is none of that kind.
  static int Integer(std::string_view key, int otherwise = 0);
  static float Number(std::string_view key, float otherwise = 0);
  static std::string Text(std::string_view key, std::string_view otherwise = {});

  static void SetInteger(std::string_view key, int value);
  static void SetNumber(std::string_view key, float value);
  static void SetText(std::string_view key, std::string_view value);
  static void Delete(std::string_view key);
  static void DeleteAll();

  /// Writes to disk at once, for values that must not be lost. True if all of them are there.
  [[nodiscard]] static bool Save();
};

}  // namespace engine
