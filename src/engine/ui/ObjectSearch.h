#pragma once

#include "engine/scene/SceneObject.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Finds objects the way scripts name them: "Gate" or "Garden/Gate", the end of a path.
struct ObjectSearch {
  /// All matching objects in the loaded scenes, in the order of the tree, hidden ones too.
  static std::vector<SceneObject*> All(std::string_view pathEnd);
  /// Paths of objects with a similar name, such as "Garden/Gates" for "Garden/Gate"; the most similar first.
  static std::vector<std::string> Similar(std::string_view pathEnd, std::size_t most = 5);
  /// The first matching object on the screen, or null.
  static SceneObject* Seen(std::string_view pathEnd);
  /// The same, but throws a ScriptError with the reason if there is none.
  static SceneObject& NeedSeen(std::string_view pathEnd);
  static std::string WhyUnseen(std::string_view pathEnd);
};

}  // namespace engine
