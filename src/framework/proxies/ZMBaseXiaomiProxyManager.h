#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

namespace ZM::Base {

/// The account services of Xiaomi's devices. Only the edition for their store has them.
class IZMBaseXiaomiProxy : public engine::Owner {
 public:
  engine::Event<> OnStartSDKInitialize;
  engine::Event<bool, const std::string&> OnSDKInitialized;  // success and result
  engine::Event<const std::string&, bool> OnAccountSignIn;   // result and success

  IZMBaseXiaomiProxy() {
    OnSDKInitialized.Add(this, [this](bool isSuccess, const std::string&) { isReady = isSuccess; });
  }
  /// The maker's SDK has started, and may be called.
  bool IsReady() const { return isReady; }

  virtual void Initialize() {}
  virtual void AccountSignIn() {}

 private:
  bool isReady = false;
};
ENGINE_DESCRIBE(IZMBaseXiaomiProxy, (engine::Owner), ())

struct ZMBaseXiaomiProxyManager : ZMBaseProxyManager<ZMBaseXiaomiProxyManager, IZMBaseXiaomiProxy> {
  static constexpr std::string_view selected = "Selected Xiaomi Proxy: ";
};

}  // namespace ZM::Base
