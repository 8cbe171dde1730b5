#pragma once

namespace Inkleaf {

/// For what a parent has decided: it must be on the disk, or the parent must know that it isn't.
struct StorageNotice {
  /// Writes the preferences at once. False, after a popup, where that fails: then they last until the end of this run.
  static bool SavePreferences();
  /// The popup alone, after another write has failed.
  static void Show();
};

}  // namespace Inkleaf
