#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

namespace ZM::Base {

/// The account services of Huawei's devices. Only the edition for their store has them.
class IZMBaseHuaweiProxy : public engine::Owner {
 public:
  engine::Event<bool> OnInitialized;                        // success
  engine::Event<const std::string&, bool> OnAccountSignIn;  // result and success
  engine::Event<const std::string&, bool> OnAccountSignOut;

  IZMBaseHuaweiProxy() {
    OnInitialized.Add(this, [this](bool isSuccess) { isReady = isSuccess; });
  }
  /// The maker's SDK has started, and may be called.
  bool IsReady() const { return isReady; }

  virtual void Initialize() {}
  virtual void AccountSignIn() {}
  virtual void AccountSignOut() {}
  virtual void AccountCancelSignIn() {}
  virtual void RevokeAccountAccess() {}

 private:
  bool isReady = false;
};
ENGINE_DESCRIBE(IZMBaseHuaweiProxy, (engine::Owner), ())

struct ZMBaseHuaweiProxyManager : ZMBaseProxyManager<ZMBaseHuaweiProxyManager, IZMBaseHuaweiProxy> {
  static constexpr std::string_view selected = "Selected Huawei Proxy: ";
};

}  // namespace ZM::Base
