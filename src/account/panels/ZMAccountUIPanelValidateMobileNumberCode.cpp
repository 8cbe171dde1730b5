/*
 * Lets the user request an SMS code and reports the code as soon as its boxes are filled, so no
 * main button is set up. SetMobileNumber prepares both the code button and the description for one
 * number.
 */
#include "account/panels/ZMAccountUIPanelValidateMobileNumberCode.h"

#include <boost/algorithm/string/replace.hpp>

namespace ZM::Account {

void ZMAccountUIPanelValidateMobileNumberCode::Initialize() {
  ZMAccountUIPanel::Initialize();
  Code().BtnSMSCode->Initialize();
  Code().BtnSMSCode->AddOnClickListener(Bind(this, [this] {
    OnBtnSendCodeClicked();
    Code().NumberValidationInputFieldController->mainInputField->InputField().Focus();  // the code comes next
  }));
  Code().NumberValidationInputFieldController->OnValidationCodeFilled().Add(
      this, [this](const std::string& code) { OnCodeEntered(code); });
}

void ZMAccountUIPanelValidateMobileNumberCode::SetMobileNumber(const std::string& mobileNumber,
                                                               const std::string& codeValidationMessage) {
  // The code type is fixed to account deletion here, whatever message the caller passes.
  Code().BtnSMSCode->SetAccessPoint(
      ZMAccountCountDown::AccessPointOf(ZMAccountAPIValidationCodeType::DeleteAccountByPhoneNumber, mobileNumber));
  Code().DescriptionText->SetText(DescriptionFor(mobileNumber, codeValidationMessage));
}

std::string ZMAccountUIPanelValidateMobileNumberCode::DescriptionFor(const std::string& mobileNumber,
                                                                     const std::string& message) {
  // An empty message falls back to MobileCodeValidation. The key is replaced in the localized
  // text, wherever it occurs: "Sent to [MobileNumber]" with 555 gives "Sent to 555". A text
  // without the key comes back without the number.
  return boost::replace_all_copy(
      ZMAccountMessages::GetLocalizedMessage(message.empty() ? ZMAccountMessages::MobileCodeValidation : message),
      MobileNumberKey, mobileNumber);
}

void ZMAccountUIPanelValidateMobileNumberCode::ClearAllText() {
  Code().NumberValidationInputFieldController->ClearAllText();
}

}  // namespace ZM::Account
