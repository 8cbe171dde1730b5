#pragma once

namespace Inkleaf {

/// The permissions that a task needs: the microphone and, on Android, the storage.
struct LKPermissionHelper {
  enum class PermissionType { Microphone, Storage };

  static bool HasNeededPermission();
  /// Explains and requests the first missing permission. The next call requests the next one.
  static void RequestNeededPermission();
  /// Requests all missing permissions without an explanation.
  static void CheckAndRequestNeededPermission();
  /// With wasExplained, skips the explanation, and opens the device's settings if the device no longer shows the
  /// request.
  static void RequestPermission(PermissionType permissionType, bool wasExplained);
};

}  // namespace Inkleaf
