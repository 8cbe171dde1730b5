#pragma once

#include "account/panels/ZMAccountUIPanel.h"

namespace ZM::Account {

class ZMAccountUIPanelLoginEmailOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Button> BtnForgotPassword, BtnSignIn, BtnCreateNewAccount, BtnMobileLogin;
  engine::Ref<ZMAccountUIInputFieldControllerEmail> EmailInputFieldController;
  engine::Ref<ZMAccountUIInputFieldController> PasswordInputFieldController;
};
ENGINE_DESCRIBE(ZMAccountUIPanelLoginEmailOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (BtnForgotPassword, BtnSignIn, BtnCreateNewAccount, BtnMobileLogin, EmailInputFieldController,
                 PasswordInputFieldController))

/// Signs in with an e-mail address, with buttons for the other ways. The buttons' texts must already be translated.
class ZMAccountUIPanelSignInEmail : public ZMAccountUIPanel {
 public:
  engine::Event<std::string, std::string> OnBtnLoginClicked;  // address, password
  engine::Event<> OnBtnForgotPasswordClicked, OnBtnCreateAccountClicked, OnBtnPhoneNumberLoginClicked;
  engine::Event<> OnEndEditEmail, OnEndEditPassword;

  void Initialize() override;
  /// Shows the way to the mobile number with that text; a blank one hides it.
  void SetupUIBaseOnBackendData(const std::string& emailOverseaButtonText);
  void SetCreateAccountText(const std::string& text);
  void HideHomeButton() { Page().BtnClose->Object().SetActive(false); }
  void ShowHomeButton() { Page().BtnClose->Object().SetActive(true); }
  void UpdateLogInButtonStatus() { HandleOnInputChanged(); }

 private:
  ZMAccountUIPanelLoginEmailOrientationComponent& Page() const {
    return Layout<ZMAccountUIPanelLoginEmailOrientationComponent>();
  }
};
ENGINE_DESCRIBE(ZMAccountUIPanelSignInEmail, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
