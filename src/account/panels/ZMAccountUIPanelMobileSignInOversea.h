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
  ZMAccountAPIValidationCodeType CodeType() const override { return ZMAccountAPIValidationCodeType::Login; }
};
ENGINE_DESCRIBE(ZMAccountUIPanelMobileSignInOversea, (ZmAccountUIPanelMobileSignInBase), ())

}  // namespace ZM::Account
