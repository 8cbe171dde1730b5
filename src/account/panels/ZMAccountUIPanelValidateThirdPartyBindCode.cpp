/*
 * Lets the user request an SMS code, type it and confirm it with a button. Filling the field
 * submits nothing here; the main button does that.
 */
#include "account/panels/ZMAccountUIPanelValidateThirdPartyBindCode.h"

#include "account/panels/ZMAccountUIPanelValidateMobileNumberCode.h"

namespace ZM::Account {

void ZMAccountUIPanelValidateThirdPartyBindCode::Initialize() {
  ZMAccountUIPanel::Initialize();
  Code().BtnSMSCode->Initialize();
  Code().BtnSMSCode->AddOnClickListener(Bind(this, [this] {
    OnBtnSendCodeClicked();
    Code().SmsCodeInputFieldController->mainInputField->InputField().Focus();  // the code comes next
  }));
  SetMainButton(*Code().BtnCheckValidationCode, [this] { OnBtnCheckValidationCode(); });
}

void ZMAccountUIPanelValidateThirdPartyBindCode::SetMobileNumber(const std::string& mobileNumber,
                                                                 const std::string& codeValidationMessage) {
  // Call this again if the number changes, because the button and the description are both updated
  // only here.
  Code().BtnSMSCode->SetAccessPoint(
      ZMAccountCountDown::AccessPointOf(ZMAccountAPIValidationCodeType::AuthCodeForQDS, mobileNumber));
  // DescriptionFor also supplies the default text if the message is empty.
  Code().DescriptionText->SetText(
      ZMAccountUIPanelValidateMobileNumberCode::DescriptionFor(mobileNumber, codeValidationMessage));
}

}  // namespace ZM::Account
