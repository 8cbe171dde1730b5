#pragma once

namespace Inkleaf {

/// What the device has to allow before a task can start: the microphone and, on Android, the storage.
struct LKPermissionHelper {
  enum class PermissionType { Microphone, Storage };

  static bool HasNeededPermission();
  /// Says why, and then asks for the first that is missing; the next call asks for the next.
  static void RequestNeededPermission();
  /// Asks for all that are missing, without a word.
  static void CheckAndRequestNeededPermission();
  /// Who has been told why isn't told again, and is led to the device's settings where that asks no more.
  static void RequestPermission(PermissionType permissionType, bool wasExplained);
};

}  // namespace Inkleaf
