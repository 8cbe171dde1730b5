#pragma once

namespace Inkleaf {

/// Saves a parent's decisions at once, or tells the parent that saving has failed.
struct StorageNotice {
  /// Writes the preferences. If that fails, shows a popup and returns false. Then the changes are lost when the
  /// application ends.
  static bool SavePreferences();
  /// Only shows the popup, after another file couldn't be written.
  static void Show();
};

}  // namespace Inkleaf
