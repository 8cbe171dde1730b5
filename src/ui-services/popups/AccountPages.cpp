#include "ui-services/popups/AccountPages.h"

#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/popups/ZMLoadingPopup.h"

namespace Inkleaf {

engine::Routine AccountPages::Open(engine::Callback<> open) {
  using namespace ZM::Base::GenericPopup;
  using ZM::Base::Utilities::ZMLoadingPopup;
  const auto isOnline = [] { return ZM::Base::Account::ZMBaseAccountProxyManager::Instance().IsAccountModuleOnline(); };
  const bool wasOnline = isOnline();
  open();
  if (wasOnline) co_return;
  constexpr auto kAccessPoint = "AccountPages";
  constexpr double kLongest = 5;
  ZMLoadingPopup::ShowPopup(kAccessPoint);
  const bool isConnected = co_await engine::Until(isOnline, kLongest);
  ZMLoadingPopup::ClosePopup(kAccessPoint);
  if (isConnected) co_return open();
  ZMGenericPopupManager::ShowPopup({"无法连接到服务器，请检查网络后重试。", "好的", HeaderIcons::Fenno_Annoyed});
}

}  // namespace Inkleaf
