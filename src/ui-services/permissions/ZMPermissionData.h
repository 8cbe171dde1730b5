#pragma once

#include "engine/fields/Describe.h"

#include <string>

namespace Inkleaf {

enum class ZMPermissionStatus { Authorized, Denied, NotDetermined, Restricted, Provisional };
ENGINE_DESCRIBE_ENUM(ZMPermissionStatus, Authorized, Denied, NotDetermined, Restricted, Provisional)

/// The permissions that can be requested. Android's own names begin with "android.permission.".
struct ZMPermissionType {
  static constexpr const char* Camera = "CAMERA";
  static constexpr const char* Microphone = "RECORD_AUDIO";
  static constexpr const char* IOSPhotoLibrary = "PhotoLibrary";
  static constexpr const char* IOSNotification = "Notification";
  static constexpr const char* AndroidWriteExternalStorage = "WRITE_EXTERNAL_STORAGE";
  static constexpr const char* AndroidReadExternalStorage = "READ_EXTERNAL_STORAGE";
};

struct ZMPermissionData {
  std::string permissionType;
};

/// Whether a popup explains first why the application needs it.
enum class ShowRationaleType { Never, IfRequired, Always };

struct ZMPermissionRequestData {
  /// If the rationale is empty, the module's text for this permission is used, in the current language.
  explicit ZMPermissionRequestData(std::string permissionType,
                                   ShowRationaleType showRationale = ShowRationaleType::IfRequired,
                                   std::string rationale = {}, bool nativePopup = false);

  ZMPermissionData permissionData;
  ShowRationaleType showRationale;
  std::string rationale;
  bool nativePopup;  // explain with a dialog of the operating system instead of the application's popup
};

/// The module's texts for popups, in the current language.
struct ZMPermissionDefaultRationale {
  static std::string GetLocalizedRationale(const std::string& permission);
  static std::string GetLocalizedSettingsRedirect(const std::string& permission);
  static std::string GetLocalizedAccept();
  static std::string GetLocalizedDecline();
};

}  // namespace Inkleaf
