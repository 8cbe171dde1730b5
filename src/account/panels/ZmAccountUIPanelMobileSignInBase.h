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

/// A field for a mobile number, and one for the code sent to it. Numbers are returned as typed, with their dial code.
class ZmAccountUIPanelMobileSignInBase : public ZMAccountUIPanel {
 public:
  engine::Event<std::string, std::string> OnRequestSMSValidationCode;                       // number, dial code
  engine::Event<std::string, std::string, std::string> OnGetMobileNumberAndValidationCode;  // and SMS code
  engine::Event<> OnEndEditMobileNumber, OnEndEditSmsCode;

  void Initialize() override;
  void ClearSMSCodeText();
  /// For a request that never reached the backend: it can be repeated at once.
  void EndRetryCountdown() { Mobile().BtnSMSCode->EndRetryCountdown(); }

 protected:
  void HandleOnPanelOpened() override;
  void HandleOnPanelClosed() override;
  void HandleOnInputChanged() override;
  virtual void HandleOnClickLoginSignUpButton();
  /// Counts down at once.
  virtual void HandleOnClickSMSCodeButton();
  void RequestSMSValidationCode();

 private:
  ZmAccountUIPanelMobileSignInBaseOrientationComponent& Mobile() const {
    return Layout<ZmAccountUIPanelMobileSignInBaseOrientationComponent>();
  }
};
ENGINE_DESCRIBE(ZmAccountUIPanelMobileSignInBase, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
