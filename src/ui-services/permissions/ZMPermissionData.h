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
  /// Without a text of its own, the module's for that type, in the language of this moment.
  explicit ZMPermissionRequestData(std::string permissionType,
                                   ShowRationaleType showRationale = ShowRationaleType::IfRequired,
                                   std::string rationale = {}, bool nativePopup = false);

  ZMPermissionData permissionData;
  ShowRationaleType showRationale;
  std::string rationale;
  bool nativePopup;  // a dialog of the device in place of the application's
};

/// The module's texts.
struct ZMPermissionDefaultRationale {
  static std::string GetLocalizedRationale(const std::string& permission);
  static std::string GetLocalizedSettingsRedirect(const std::string& permission);
  static std::string GetLocalizedAccept();
  static std::string GetLocalizedDecline();
};

}  // namespace Inkleaf
