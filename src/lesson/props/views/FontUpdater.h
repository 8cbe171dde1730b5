#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// Replaces the fonts of texts by fonts that were loaded later under the same names.
class FontUpdater : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Text>> textArr;

  /// Applies to all updaters. Replaces a family that was given for this name before.
  static void CacheFont(const std::string& name, const std::string& family);
  void UpdateFonts();
};
ENGINE_DESCRIBE(FontUpdater, (engine::Component), (textArr, UpdateFonts))

}  // namespace Inkleaf
