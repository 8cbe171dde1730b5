#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// Writes labels in a font that came later, in place of the one of that name with which they were made.
class FontUpdater : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Text>> textArr;

  /// For all updaters; a family that was given for the name before is replaced.
  static void CacheFont(const std::string& name, const std::string& family);
  void UpdateFonts();
};
ENGINE_DESCRIBE(FontUpdater, (engine::Component), (textArr, UpdateFonts))

}  // namespace Inkleaf
