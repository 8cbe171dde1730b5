#pragma once

#include <string>
#include <vector>

namespace engine {
class Template;
}

namespace Inkleaf {

class LessonModule;

/// Lists the catalogue's content, and checks it for faults.
struct RemoteCheckUtils {
  /// Returns the addresses that a week uses, each once; for an empty id, those of all weeks.
  static std::vector<std::string> GetAssetPath(const std::string& weekId);

  // These log each fault, and return false if there is one.
  static bool CheckTemplate(const engine::Template& checked);
  static bool CheckLessonModule(const LessonModule& checked, const std::string& path);
};

}  // namespace Inkleaf
