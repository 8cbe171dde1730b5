#pragma once

#include "common/log/LKLogger.h"
#include "engine/files/Files.h"

#include <stdexcept>

namespace Inkleaf {

struct FileUtils {
  /// The path where a file of that name is saved. Its folder may not exist yet.
  static std::filesystem::path GetSaveFilePath(const std::string& file) {
    const std::filesystem::path place = std::filesystem::path("SaveData") / file;
    LKLogger::Log("Save path: " + place.string());  // without the folders above, which bear the person's name
    return engine::Files::DataFolder() / place;
  }
};

/// For a platform's own description of a file. Unused on the desktop.
struct FileInfo {
  bool Exists = false;
  std::string FullName;

  explicit FileInfo(const std::string&) { throw std::logic_error("FileInfo is not implemented"); }
};

}  // namespace Inkleaf
