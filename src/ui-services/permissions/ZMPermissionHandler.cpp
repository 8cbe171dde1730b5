#include "ui-services/permissions/ZMPermissionHandler.h"

#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "ui-services/native/ZMNativePopup.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

#include <algorithm>
#include <array>

namespace Inkleaf {

using ZM::Base::ZMBaseLanguageManager;

namespace {
struct Current {
  engine::Ref<ZMPermissionHandler> handler;
};
}  // namespace

ZMPermissionHandler* ZMPermissionHandler::Instance() { return engine::World::Get().Part<Current>().handler.Get(); }

void ZMPermissionHandler::Initialize() {
  engine::World::Get().Part<Current>().handler = this;
  _permissionHelper = IZMPermissionHelper::Make();
  _permissionHelper->OnAuthorized.Add(this, [this](const std::string& type) { OnPermissionRequestAuthorized(type); });
  _permissionHelper->OnDenied.Add(this, [this](const std::string& type) { OnPermissionRequestDenied(type); });
  ZMBaseLanguageManager::Instance().LoadModuleLanguage(GetModuleKey(),
                                                       engine::Bind(this, [this] { ReportInitialized(); }));
}

void ZMPermissionHandler::RequestPermission(const ZMPermissionRequestData& request) {
  if (!_permissionHelper) return;
  const std::string& type = request.permissionData.permissionType;
  const bool explains = request.showRationale == ShowRationaleType::Always ||
                        (request.showRationale == ShowRationaleType::IfRequired && ShouldShowRationale(type));
  if (!explains) return _permissionHelper->RequestPermission(request.permissionData);
  ShowRationale(request.rationale, request.nativePopup,
                engine::Bind(this, [this, data = request.permissionData](bool accepted) {
                  if (accepted) {
                    _permissionHelper->RequestPermission(data);
                  } else {
                    OnPermissionRequestDenied(data.permissionType);
                  }
                }));
}

void ZMPermissionHandler::ShowRationale(const std::string& text, bool nativePopup, engine::Callback<bool> callback) {
  using Texts = ZMPermissionDefaultRationale;
  if (nativePopup) {
    return ZM::NativeUtilities::ZMNativePopup::ShowPopup(
        "", text, Texts::GetLocalizedAccept(), Texts::GetLocalizedDecline(),
        engine::Bind(this, [callback](int choice) { callback(choice == 1); }));
  }
  using namespace ZM::Base::GenericPopup;
  ZMGenericPopupManager::ShowPopup(
      {text, Texts::GetLocalizedAccept(), Texts::GetLocalizedDecline(), HeaderIcons::Zumo_PointAt},
      std::move(callback));
}

void ZMPermissionHandler::ShowSettingsPopup(const std::string& permission, engine::Callback<bool> callback,
                                            bool nativePopup) {
  ShowRationale(ZMPermissionDefaultRationale::GetLocalizedSettingsRedirect(permission), nativePopup,
                engine::Bind(this, [this, callback](bool accepted) {
                  if (accepted) ShowAppSettings();
                  callback(accepted);
                }));
}

bool ZMPermissionHandler::IsSensitivePermission(const std::string& permission) {
  constexpr std::array AndroidSensitivePermissions = {"CAMERA",
                                                      "RECORD_AUDIO",
                                                      "WRITE_EXTERNAL_STORAGE",
                                                      "READ_EXTERNAL_STORAGE",
                                                      "ACCESS_FINE_LOCATION",
                                                      "ACCESS_COARSE_LOCATION",
                                                      "WRITE_SETTINGS"};
  return std::ranges::find(AndroidSensitivePermissions, permission) != AndroidSensitivePermissions.end();
}

bool ZMPermissionHandler::IsAndroidChinaMarket() {
  return engine::Application::Platform() == engine::RunPlatform::Android &&
         (ZM::Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.region == ZM::Base::ZMBaseRegion::China ||
          ZMBaseLanguageManager::Instance().IsCurrentLanguageChinese());
}

}  // namespace Inkleaf
