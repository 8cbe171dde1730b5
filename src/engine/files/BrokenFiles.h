#pragma once

#include <filesystem>

namespace engine {

/// Files of the data folder that were read, but are damaged. Nothing overwrites them, and what they held begins anew.
struct BrokenFiles {
  /// Renames it to "NAME.broken1", with an error in the log.
  static void SetAside(const std::filesystem::path& file);
  static std::filesystem::path FirstOf(const std::filesystem::path& file) { return file.string() + ".broken1"; }
  static bool IsOne(const std::filesystem::path& file) { return file.extension().string().starts_with(".broken"); }
  /// Whether that has happened since the last call: then a parent has to know.
  static bool TakeNews();
};

}  // namespace engine
