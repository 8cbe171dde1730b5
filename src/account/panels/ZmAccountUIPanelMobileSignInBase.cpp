/*
 * Handles sign-in with a mobile number and an SMS code. The number field drives the code button,
 * which is updated whenever the input changes. Requests and the final submission leave as events
 * with the number and dial code, the latter with the typed code as well. The button's countdown
 * also serves as the sign that a code was requested, and so decides which field comes next.
 */
#include "account/panels/ZmAccountUIPanelMobileSignInBase.h"

#include "account/ZMAccountMessages.h"

using engine::InputField;

namespace ZM::Account {

void ZmAccountUIPanelMobileSignInBase::Initialize() {
  ZMAccountUIPanel::Initialize();
  Mobile().BtnSMSCode->Initialize();
  Mobile().BtnSMSCode->AddOnClickListener(Bind(this, [this] { RequestSMSValidationCode(); }));
  SetMainButton(*Mobile().BtnLoginSignUp, [this] { HandleOnClickLoginSignUpButton(); });
  const auto& number = *Mobile().MobileNumberInputFieldController;
  // The lambda refers to the field itself, not to the local variable, so it can still be used
  // after Initialize returns.
  number.mobileNumberText->InputField().onRefused.Add(this, [this, &number] {
    if (!number.IsInputValid()) AskForNumber();  // usually because an e-mail address was typed
  });
}

void ZmAccountUIPanelMobileSignInBase::HandleOnPanelOpened() {
  // Added at each opening and removed in HandleOnPanelClosed. Keep the two in step, or reopening
  // the panel would add the handlers again and report one edit several times.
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
  const auto& number = *Mobile().MobileNumberInputFieldController;
  // The access point is derived from the number, so it has to be renewed when the number changes;
  // otherwise the button would keep the one for the previous number.
  Mobile().BtnSMSCode->SetAccessPoint(ZMAccountCountDown::AccessPointOf(CodeType(), number.GetText()));
  // A code can't be requested until the number is valid.
  Mobile().BtnSMSCode->TryToggleInteractable(number.IsInputValid());
}

void ZmAccountUIPanelMobileSignInBase::ClearSMSCodeText() { Mobile().SmsCodeInputFieldController->ClearAllText(); }

void ZmAccountUIPanelMobileSignInBase::HandleOnClickLoginSignUpButton() {
  const auto& number = *Mobile().MobileNumberInputFieldController;
  OnGetMobileNumberAndValidationCode(number.MobileNumber(), number.DialCode(),
                                     Mobile().SmsCodeInputFieldController->GetText());
}

void ZmAccountUIPanelMobileSignInBase::RequestSMSValidationCode() {
  const auto& number = *Mobile().MobileNumberInputFieldController;
  OnRequestSMSValidationCode(number.MobileNumber(), number.DialCode());
}

void ZmAccountUIPanelMobileSignInBase::FocusAfterRequest() {
  // A running countdown leads to the code field, otherwise the number field gets the focus. The
  // cast gives both branches the common base type.
  const ZMAccountUIInputFieldController& next =
      Mobile().BtnSMSCode->IsCountingDown()
          ? static_cast<ZMAccountUIInputFieldController&>(*Mobile().SmsCodeInputFieldController)
          : *Mobile().MobileNumberInputFieldController;
  next.mainInputField->InputField().Focus();
}

// Only the number field is treated specially; the others go to the base class. The countdown is
// checked first, so that going on from a valid number doesn't request a second code while one is
// pending. Without a countdown, a valid number clicks the code button for the user, and an invalid
// one brings up the error.
void ZmAccountUIPanelMobileSignInBase::GoOnFrom(InputField& field) {
  const auto& number = *Mobile().MobileNumberInputFieldController;
  if (&field != &number.mobileNumberText->InputField()) return ZMAccountUIPanel::GoOnFrom(field);
  field.Unfocus();
  if (Mobile().BtnSMSCode->IsCountingDown()) return FocusAfterRequest();
  if (number.IsInputValid()) return Mobile().BtnSMSCode->Click();
  AskForNumber();
}

// Shared by GoOnFrom and the onRefused handler, so both report a bad number in the same way.
void ZmAccountUIPanelMobileSignInBase::AskForNumber() {
  ShowErrorPopup(ZMAccountMessages::GetLocalizedMessage(ZMAccountMessages::InvalidMobileNumberFormat), "");
  Blame("MobileNumber");
}

}  // namespace ZM::Account
