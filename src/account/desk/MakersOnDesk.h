#pragma once

#include "framework/proxies/ZMBaseHuaweiProxyManager.h"
#include "framework/proxies/ZMBaseXiaomiProxyManager.h"

#include <memory>

namespace engine {
class WebTransfer;
}

// Simulates the account services of Huawei's and Xiaomi's phones, for the editions for their stores. The local backend
// plays the makers. They answer without a dialog, as if the parent had agreed on the phone before.

namespace ZM::Account {

class HuaweiOnDesk : public Base::IZMBaseHuaweiProxy {
 public:
  void Initialize() override;
  void AccountSignIn() override;
  void AccountSignOut() override;
  void AccountCancelSignIn() override;

 private:
  std::shared_ptr<engine::WebTransfer> asked;
};
ENGINE_DESCRIBE(HuaweiOnDesk, (Base::IZMBaseHuaweiProxy), ())

class XiaomiOnDesk : public Base::IZMBaseXiaomiProxy {
 public:
  void Initialize() override;
  void AccountSignIn() override;
};
ENGINE_DESCRIBE(XiaomiOnDesk, (Base::IZMBaseXiaomiProxy), ())

}  // namespace ZM::Account
