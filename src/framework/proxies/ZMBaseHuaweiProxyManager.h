#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

namespace ZM::Base {

/// The account services of Huawei's devices. Only the edition for their store has them.
class IZMBaseHuaweiProxy : public engine::Owner {
 public:
  engine::Event<bool> OnInitialized;                        // success
  engine::Event<const std::string&, bool> OnAccountSignIn;  // result and success
  engine::Event<const std::string&, bool> OnAccountSignOut;

  virtual void Initialize() {}
  virtual void AccountSignIn() {}
  virtual void AccountSignOut() {}
  virtual void AccountCancelSignIn() {}
  virtual void RevokeAccountAccess() {}
};
ENGINE_DESCRIBE(IZMBaseHuaweiProxy, (engine::Owner), ())

struct ZMBaseHuaweiProxyManager : ZMBaseProxyManager<ZMBaseHuaweiProxyManager, IZMBaseHuaweiProxy> {
  static constexpr std::string_view selected = "Selected Huawei Proxy: ";
};

}  // namespace ZM::Base
