#pragma once

#include "account/panels/ZMAccountUIPanel.h"

namespace ZM::Account {

class ZMAccountUIPanelForgotPasswordOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Button> BtnResetPassword;
  engine::Ref<ZMAccountUIInputFieldControllerEmail> EmailInputFieldController;
};
ENGINE_DESCRIBE(ZMAccountUIPanelForgotPasswordOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (BtnResetPassword, EmailInputFieldController))

/// Asks for the address to which a link for a new password is sent.
class ZMAccountUIPanelForgotPassword : public ZMAccountUIPanel {
 public:
  engine::Event<std::string> OnBtnConfirmClicked;  // the address
  engine::Event<> OnEndEditEmail;

  void Initialize() override;
};
ENGINE_DESCRIBE(ZMAccountUIPanelForgotPassword, (ZMAccountUIPanel), ())

/// The same for products with a page of their own.
class ZMAccountUIPanelEmailResetPassword : public ZMAccountUIPanelForgotPassword {
 public:
  engine::Event<std::string>& OnBtnResetPasswordClicked() { return OnBtnConfirmClicked; }
};
ENGINE_DESCRIBE(ZMAccountUIPanelEmailResetPassword, (ZMAccountUIPanelForgotPassword), ())

}  // namespace ZM::Account
