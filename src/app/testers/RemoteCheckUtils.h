#pragma once

#include <string>
#include <vector>

namespace engine {
class Template;
}

namespace Inkleaf {

class LessonModule;

/// Which content the catalogue names, and what may be wrong with some of it.
struct RemoteCheckUtils {
  /// The addresses of a week; of all weeks for an empty id. Each once.
  static std::vector<std::string> GetAssetPath(const std::string& weekId);

  // Each fault is logged. False where there is one.
  static bool CheckTemplate(const engine::Template& checked);
  static bool CheckLessonModule(const LessonModule& checked, const std::string& path);
};

}  // namespace Inkleaf
