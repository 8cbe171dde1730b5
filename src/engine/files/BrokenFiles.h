#pragma once

#include <filesystem>

namespace engine {

/// Damaged files in the data folder. They are renamed, so that nothing overwrites them, and their content starts anew.
struct BrokenFiles {
  /// Renames it to "NAME.broken1", with an error in the log.
  static void SetAside(const std::filesystem::path& file);
  static std::filesystem::path FirstOf(const std::filesystem::path& file) { return file.string() + ".broken1"; }
  static bool IsOne(const std::filesystem::path& file) { return file.extension().string().starts_with(".broken"); }
  /// Whether a file was set aside since the last call, so that a parent can be told.
  static bool TakeNews();
};

}  // namespace engine
