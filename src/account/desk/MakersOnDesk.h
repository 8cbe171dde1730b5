#pragma once

#include "framework/proxies/ZMBaseHuaweiProxyManager.h"
#include "framework/proxies/ZMBaseXiaomiProxyManager.h"

#include <memory>

namespace engine {
class WebTransfer;
}

// The account services of the phones that the editions for Huawei's and Xiaomi's stores run on. The backend plays the
// makers. The parent has agreed on the phone before, so they answer without a dialog.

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
