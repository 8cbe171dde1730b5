#pragma once

#include <filesystem>

namespace engine {

/// Files of the data folder that were read, but are damaged. Nothing overwrites them, and what they held begins anew.
struct BrokenFiles {
  /// Renames it to "NAME.broken1", with an error in the log.
  static void SetAside(const std::filesystem::path& file);
  /// Whether that has happened since the last call: then a parent has to know.
  static bool TakeNews();
};

}  // namespace engine
