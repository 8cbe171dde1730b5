#pragma once

#include "engine/base/Event.h"
#include "framework/modules/IZMBaseModuleProxy.h"
#include "ui-services/permissions/IZMPermissionHelper.h"

#include <memory>
#include <string>

namespace Inkleaf {

/// Requests permissions that the device only grants with the user's consent:
///
///     ZMPermissionHandler& permissions = *ZMPermissionHandler::Instance();
///     if (permissions.HasPermission({ZMPermissionType::Microphone})) …
///     else if (permissions.CanRequestPermission({…})) permissions.RequestPermission(ZMPermissionRequestData(…));
///     else permissions.ShowSettingsPopup(…);
class ZMPermissionHandler : public ZM::Base::IZMBaseModuleProxy {
 public:
  /// Returns null until the framework has initialised the module.
  static ZMPermissionHandler* Instance();

  // These pass the permission's type.
  engine::Event<const std::string&> OnPermissionRequestAuthorized;
  engine::Event<const std::string&> OnPermissionRequestDenied;

  std::string GetModuleKey() const override { return "ZMPermissions"; }
  void Initialize() override;

  bool HasPermission(const ZMPermissionData& data) { return _permissionHelper->HasPermission(data); }
  /// Whether the device will still ask the user. If not, the user can only change it in the device's settings.
  bool CanRequestPermission(const ZMPermissionData& data) { return _permissionHelper->CanRequestPermission(data); }
  void ShowAppSettings() { _permissionHelper->ShowAppSettings(); }
  void RequestPermission(const ZMPermissionRequestData& request);
  /// Offers to open the device's settings; the callback gets whether the user did so.
  void ShowSettingsPopup(const std::string& permission, engine::Callback<bool> callback, bool nativePopup = false);

  bool ShouldShowRationale(const std::string& permission) const {
    return IsSensitivePermission(permission) && IsAndroidChinaMarket();
  }
  static bool IsSensitivePermission(const std::string& permission);
  /// Some stores require an explanation before the device asks.
  static bool IsAndroidChinaMarket();

 private:
  void ShowRationale(const std::string& text, bool nativePopup, engine::Callback<bool> callback);

  std::unique_ptr<IZMPermissionHelper> _permissionHelper;
};
ENGINE_DESCRIBE(ZMPermissionHandler, (ZM::Base::IZMBaseModuleProxy), ())

}  // namespace Inkleaf
