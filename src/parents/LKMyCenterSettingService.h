#pragma once

namespace Inkleaf {

/// The entry of the parents' centre that leads to LKSettingOverlay. The centre takes no entries yet.
struct LKMyCenterSettingService {
  static void TryAddServiceToMyCenter() {}
};

}  // namespace Inkleaf
