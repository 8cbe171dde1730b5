#pragma once

#include "account/panels/ZmAccountUIPanelMobileSignInBase.h"
#include "ui-services/text/UIClickableText.h"

namespace ZM::Account {

class ZMAccountUIPanelMobileSignInOverseaOrientationComponent
    : public ZmAccountUIPanelMobileSignInBaseOrientationComponent {
 public:
  engine::Ref<Base::UIClickableText> BtnForgetPassword;
  engine::Ref<engine::Button> BtnEmailLogin;
};
ENGINE_DESCRIBE(ZMAccountUIPanelMobileSignInOverseaOrientationComponent,
                (ZmAccountUIPanelMobileSignInBaseOrientationComponent), (BtnForgetPassword, BtnEmailLogin))

/// Signs in with a number that has an account already.
class ZMAccountUIPanelMobileSignInOversea : public ZmAccountUIPanelMobileSignInBase {
 public:
  engine::Event<> OnBtnEmailLoginClick, OnBtnForgetPasswordClick;  // the back key goes to e-mail too

  void Initialize() override;
  /// Once the number is known to have an account.
  void StartRetryCountdown();

 protected:
  void HandleOnClickSMSCodeButton() override { RequestSMSValidationCode(); }
};
ENGINE_DESCRIBE(ZMAccountUIPanelMobileSignInOversea, (ZmAccountUIPanelMobileSignInBase), ())

}  // namespace ZM::Account
