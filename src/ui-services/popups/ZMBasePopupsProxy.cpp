#include "ui-services/popups/ZMBasePopupsProxy.h"

#include "engine/fields/Enum.h"
#include "ui-services/permissions/ZMPermissionHandler.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/popups/ZMLoadingPopup.h"

namespace ZM::Base::GenericPopup {

std::int64_t ZMBasePopupsProxy::ShowPopup(const ZMBasePopupRequest& request) {
  const HeaderIcons icon = engine::EnumFromName<HeaderIcons>(request.icon).value_or(HeaderIcons::None);
  return ZMGenericPopupManager::ShowPopup(
      ZMGenericPopupConfiguration(request.message, request.rightButton, request.leftButton, icon, request.watermark,
                                  request.isScalable),
      request.onClosed, request.onShown, request.onLinkTapped);
}

void ZMBasePopupsProxy::ClosePopup(std::int64_t id) { ZMGenericPopupManager::ClosePopup(id); }

bool ZMBasePopupsProxy::IsPopupShown() const { return ZMGenericPopupManager::IsShowing(); }
void ZMBasePopupsProxy::ShowLoadingPopup(const std::string& accessPoint) {
  Utilities::ZMLoadingPopup::ShowPopup(accessPoint);
}
void ZMBasePopupsProxy::CloseLoadingPopup(const std::string& accessPoint) {
  Utilities::ZMLoadingPopup::ClosePopup(accessPoint);
}

void ZMBasePopupsProxy::ShowAppSettings() {
  if (auto* permissions = Inkleaf::ZMPermissionHandler::Instance()) permissions->ShowAppSettings();
}

}  // namespace ZM::Base::GenericPopup
