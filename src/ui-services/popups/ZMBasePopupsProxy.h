#pragma once

#include "framework/proxies/ZMBasePopupsProxyManager.h"

namespace ZM::Base::GenericPopup {

/// Lets the framework, which is in a lower layer, show popups.
struct ZMBasePopupsProxy : IZMBasePopupsProxy {
  std::int64_t ShowPopup(const ZMBasePopupRequest& request) override;
  void ClosePopup(std::int64_t id) override;
  bool IsPopupShown() const override;
  void ShowLoadingPopup(const std::string& accessPoint) override;
  void CloseLoadingPopup(const std::string& accessPoint) override;
  void ShowAppSettings() override;
};
ENGINE_DESCRIBE(ZMBasePopupsProxy, (IZMBasePopupsProxy), ())

}  // namespace ZM::Base::GenericPopup
