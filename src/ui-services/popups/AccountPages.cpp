#include "ui-services/popups/AccountPages.h"

#include "engine/scene/World.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "ui-services/popups/ZMGenericPopupManager.h"
#include "ui-services/popups/ZMLoadingPopup.h"

namespace Inkleaf {

using ZM::Base::Utilities::ZMLoadingPopup;

namespace {

/// Shows the loading popup as long as this object exists. Closes it even if the routine is stopped because its page was
/// destroyed.
struct Ring {
  Ring() { ZMLoadingPopup::ShowPopup(kAccessPoint); }
  ~Ring() {
    if (engine::World::IsRunning()) ZMLoadingPopup::ClosePopup(kAccessPoint);
  }
  Ring(const Ring&) = delete;
  static constexpr auto kAccessPoint = "AccountPages";
};

}  // namespace

engine::Routine AccountPages::Open(engine::Callback<> open) {
  using namespace ZM::Base::GenericPopup;
  const auto isOnline = [] { return ZM::Base::Account::ZMBaseAccountProxyManager::Instance().IsAccountModuleOnline(); };
  // Another call may already be waiting, because two lanterns can be tapped before the first one opens its lesson.
  const bool waits = !isOnline() && !ZMLoadingPopup::IsShowing();
  open();
  if (!waits) co_return;
  constexpr double kLongest = 5;
  bool isConnected = false;
  {
    const Ring ring;
    isConnected = co_await engine::Until(isOnline, kLongest);
  }
  if (isConnected) co_return open();
  ZMGenericPopupManager::ShowPopup({"无法连接到服务器，请检查网络后重试。", "好的", HeaderIcons::Fenno_Annoyed});
}

}  // namespace Inkleaf
