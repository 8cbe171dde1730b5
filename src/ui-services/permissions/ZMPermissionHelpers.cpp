#include "common/log/ZMLogger.h"
#include "engine/base/Log.h"
#include "engine/fields/Enum.h"
#include "engine/files/Preferences.h"
#include "engine/native/NativeDialogs.h"
#include "engine/native/NativeObject.h"
#include "engine/run/Application.h"
#include "ui-services/permissions/IZMPermissionHelper.h"

#include <algorithm>
#include <array>

namespace Inkleaf {
namespace {

using engine::Preferences;

constexpr std::array kAndroidPermissions = {"CAMERA", "RECORD_AUDIO", "WRITE_EXTERNAL_STORAGE",
                                            "READ_EXTERNAL_STORAGE"};
constexpr std::array kIosPermissions = {"CAMERA", "RECORD_AUDIO", "PhotoLibrary", "Notification"};

class ZMPermissionHelperAndroid : public IZMPermissionHelper {
 public:
  void ShowAppSettings() override { Native().Call("showAppSettings"); }
  bool HasPermission(const ZMPermissionData& data) override {
    return IsKnown(data) && Native().Call<bool>("hasPermission", Prefix + data.permissionType);
  }
  bool CanRequestPermission(const ZMPermissionData& data) override {
    return Native().Call<bool>("canRequestPermission", Prefix + data.permissionType);
  }
  void RequestPermission(const ZMPermissionData& data) override {
    if (!IsKnown(data)) return;
    // A separate answer object for each request.
    const engine::NativeAnswer answer(this, [this, type = data.permissionType](const std::string& result) {
      const auto status = engine::EnumFromName<ZMPermissionStatus>(result);
      if (!status) ZMLogger::LogError("ZMPermission", "\"" + result + "\" is no answer about a permission");
      if (status == ZMPermissionStatus::Denied) OnDenied(type);
      if (status == ZMPermissionStatus::Authorized) OnAuthorized(type);
    });
    Native().Call("requestPermission", Prefix + data.permissionType, answer);
  }

 private:
  const std::string Prefix = "android.permission.";
  static engine::NativeObject Native() {
    return engine::NativeObject::Class("com.zumoko.permissionhelper.PermissionHelper");
  }
  static bool IsKnown(const ZMPermissionData& data) {
    if (std::ranges::find(kAndroidPermissions, data.permissionType) != kAndroidPermissions.end()) return true;
    ZMLogger::LogError(
        "ZMPermission",
        "Android platform don't have this permission! Please check the permission belongs to Android platform!");
    return false;
  }
};

/// Permissions aren't implemented for iOS, so all requests fail.
class ZMPermissionHelperIOS : public IZMPermissionHelper {
 public:
  void ShowAppSettings() override {}
  bool HasPermission(const ZMPermissionData& data) override {
    Check(data);
    return false;
  }
  bool CanRequestPermission(const ZMPermissionData&) override { return false; }
  void RequestPermission(const ZMPermissionData& data) override { Check(data); }

 private:
  static void Check(const ZMPermissionData& data) {
    if (std::ranges::find(kIosPermissions, data.permissionType) != kIosPermissions.end()) return;
    engine::log::Error("IOS platform don't have this permission! Please check the permission belongs to IOS platform!");
  }
};

/// Simulates a device's permissions on a desktop.
class ZMPermissionHelperEditor : public IZMPermissionHelper {
 public:
  void ShowAppSettings() override {
    const auto state = [](const std::string& type) {
      return type + (Preferences::Has("HasPermission" + type) ? ": allowed" : ": not allowed");
    };
    engine::NativeDialogs::Instance().Ask(
        {"Settings", "Which permission shall be switched?", {state("CAMERA"), state("RECORD_AUDIO"), "Close"}, true, 2},
        engine::Bind(this, [this](int choice) {
          if (choice > 1) return;
          const std::string type = kAndroidPermissions[static_cast<std::size_t>(choice)];
          Remember(type, !Preferences::Has("HasPermission" + type));
          ShowAppSettings();
        }));
  }
  bool HasPermission(const ZMPermissionData& data) override {
    return Preferences::Has("HasPermission" + data.permissionType);
  }
  bool CanRequestPermission(const ZMPermissionData& data) override {
    return Status(data.permissionType) == "NotDetermined";
  }
  void RequestPermission(const ZMPermissionData& data) override {
    const std::string type = data.permissionType;
    if (!CanRequestPermission(data)) return Answer(type, Status(type) == "Authorized");
    engine::NativeDialogs::Instance().Ask({"", type, {"Allow", "Don't allow"}, false, 0},
                                          engine::Bind(this, [this, type](int choice) {
                                            Remember(type, choice == 0);
                                            Answer(type, choice == 0);
                                          }));
  }

 private:
  static std::string Status(const std::string& type) {
    return Preferences::Text("RequestPermission" + type, "NotDetermined");
  }
  static void Remember(const std::string& type, bool allowed) {
    Preferences::SetText("RequestPermission" + type, allowed ? "Authorized" : "Denied");
    if (allowed) {
      Preferences::SetText("HasPermission" + type, "true");
    } else {
      Preferences::Delete("HasPermission" + type);
    }
  }
  void Answer(const std::string& type, bool allowed) { allowed ? OnAuthorized(type) : OnDenied(type); }
};

}  // namespace

std::unique_ptr<IZMPermissionHelper> IZMPermissionHelper::Make() {
  switch (engine::Application::Platform()) {
    case engine::RunPlatform::Android: return std::make_unique<ZMPermissionHelperAndroid>();
    case engine::RunPlatform::IOS: return std::make_unique<ZMPermissionHelperIOS>();
    default: return std::make_unique<ZMPermissionHelperEditor>();
  }
}

}  // namespace Inkleaf
