#pragma once

#include "account/panels/ZMAccountUIPanel.h"
#include "account/widgets/ZMAccountSMSCodeButton.h"

namespace ZM::Account {

class ZmAccountUIPanelMobileSignInBaseOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<ZMAccountAuthenticationSMSCodeButton> BtnSMSCode;
  engine::Ref<engine::Button> BtnLoginSignUp;
  engine::Ref<ZMAccountUIInputFieldControllerMobileNumber> MobileNumberInputFieldController;
  engine::Ref<ZMAccountUIInputFieldControllerLengthValidation> SmsCodeInputFieldController;
};
ENGINE_DESCRIBE(ZmAccountUIPanelMobileSignInBaseOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (BtnSMSCode, BtnLoginSignUp, MobileNumberInputFieldController, SmsCodeInputFieldController))

/// A field for a mobile number, and one for the code sent to it.
class ZmAccountUIPanelMobileSignInBase : public ZMAccountUIPanel {
 public:
  engine::Event<std::string, std::string> OnRequestSMSValidationCode;                       // number, dial code
  engine::Event<std::string, std::string, std::string> OnGetMobileNumberAndValidationCode;  // and SMS code
  engine::Event<> OnEndEditMobileNumber, OnEndEditSmsCode;

  void Initialize() override;
  void ClearSMSCodeText();
  /// The purpose of the codes that this page requests.
  virtual ZMAccountAPIValidationCodeType CodeType() const {
    return ZMAccountAPIValidationCodeType::MobileLoginRegisterBind;
  }
  /// Moves the focus after a code was requested: to the code's field if a code was sent to this number, otherwise back
  /// to the number.
  void FocusAfterRequest();

 protected:
  void HandleOnPanelOpened() override;
  void HandleOnPanelClosed() override;
  void HandleOnInputChanged() override;
  void GoOnFrom(engine::InputField& field) override;
  virtual void HandleOnClickLoginSignUpButton();

 private:
  void RequestSMSValidationCode();
  void AskForNumber();
  ZmAccountUIPanelMobileSignInBaseOrientationComponent& Mobile() const {
    return Layout<ZmAccountUIPanelMobileSignInBaseOrientationComponent>();
  }
};
ENGINE_DESCRIBE(ZmAccountUIPanelMobileSignInBase, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
