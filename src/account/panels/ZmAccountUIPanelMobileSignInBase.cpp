#include "account/panels/ZmAccountUIPanelMobileSignInBase.h"

namespace ZM::Account {

void ZmAccountUIPanelMobileSignInBase::Initialize() {
  ZMAccountUIPanel::Initialize();
  Mobile().BtnSMSCode->Initialize();
  Mobile().BtnSMSCode->AddOnClickListener(Bind(this, [this] { HandleOnClickSMSCodeButton(); }));
  SetMainButton(*Mobile().BtnLoginSignUp, [this] { HandleOnClickLoginSignUpButton(); });
  Mobile().MobileNumberInputFieldController->mobileNumberText->InputField().onSubmitted.Add(
      this, [this](const std::string&) { Mobile().BtnSMSCode->Click(); });
}

void ZmAccountUIPanelMobileSignInBase::HandleOnPanelOpened() {
  Mobile().MobileNumberInputFieldController->OnEndEdit.Add(this, [this] { OnEndEditMobileNumber(); });
  Mobile().SmsCodeInputFieldController->OnEndEdit.Add(this, [this] { OnEndEditSmsCode(); });
  ClearSMSCodeText();
}

void ZmAccountUIPanelMobileSignInBase::HandleOnPanelClosed() {
  Mobile().MobileNumberInputFieldController->OnEndEdit.RemoveAllOf(this);
  Mobile().SmsCodeInputFieldController->OnEndEdit.RemoveAllOf(this);
}

void ZmAccountUIPanelMobileSignInBase::HandleOnInputChanged() {
  ZMAccountUIPanel::HandleOnInputChanged();
  Mobile().BtnSMSCode->TryToggleInteractable(Mobile().MobileNumberInputFieldController->IsInputValid());
}

void ZmAccountUIPanelMobileSignInBase::ClearSMSCodeText() { Mobile().SmsCodeInputFieldController->ClearAllText(); }

void ZmAccountUIPanelMobileSignInBase::HandleOnClickLoginSignUpButton() {
  const auto& number = *Mobile().MobileNumberInputFieldController;
  OnGetMobileNumberAndValidationCode(number.MobileNumber(), number.DialCode(),
                                     Mobile().SmsCodeInputFieldController->GetText());
}

void ZmAccountUIPanelMobileSignInBase::HandleOnClickSMSCodeButton() {
  Mobile().BtnSMSCode->StartRetryCountdown();
  RequestSMSValidationCode();
}

void ZmAccountUIPanelMobileSignInBase::RequestSMSValidationCode() {
  const auto& number = *Mobile().MobileNumberInputFieldController;
  OnRequestSMSValidationCode(number.MobileNumber(), number.DialCode());
  Mobile().SmsCodeInputFieldController->mainInputField->InputField().Focus();  // the code comes next
}

}  // namespace ZM::Account
