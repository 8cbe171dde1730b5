/*
 * Collects an address, a password, a newsletter choice and the consent to the terms, and reports
 * them through events. IsToSAccepted follows the check box through its listener, or is set
 * directly when the box is hidden.
 */
#include "account/panels/ZMAccountUIPanelSignUpEmail.h"

namespace ZM::Account {

void ZMAccountUIPanelSignUpEmail::Initialize() {
  ZMAccountUIPanel::Initialize();
  SetMainButton(*Page().BtnNext, [this] { BtnNext(); });
  Page().EmailInputFieldController->OnEndEdit.Add(this, [this] { OnEndEditEmail(); });
  Page().PasswordInputFieldController->OnEndEdit.Add(this, [this] { OnEndEditPassword(); });
  Page().BtnSignIn->OnLinkClicked().Add(this, [this](const std::string&) { OnBtnSignInClicked(); });
  Page().BtnAgreement->OnLinkClicked().Add(this, [this](const std::string& link) {
    // The link must match TOSTextID exactly, including the quotation marks inside it. Any other
    // link counts as the privacy policy.
    if (link == TOSTextID) {
      OnBtnTermsOfServiceClicked();
    } else {
      OnBtnPrivacyPolicyClicked();
    }
  });
  Page().AcceptToSInputToggle->Initialize();
  Page().AcceptToSInputToggle->AddOnValueChangedListener(Bind(this, [this](bool isOn) {
    IsToSAccepted = isOn;
    OnAgreementCheckBoxClicked(isOn);
  }));
}

void ZMAccountUIPanelSignUpEmail::SetVisibilityOfTos(bool isOn) {
  Page().AcceptToSInputToggle->SetVisibilityOfToggle(isOn);
  Page().BtnAgreement->align = isOn ? engine::TextAlign::Left : engine::TextAlign::Center;
  // Without a box there is nothing to tick, so the consent is recorded here. Showing the box
  // leaves the flag as it is.
  if (!isOn) IsToSAccepted = true;
}

void ZMAccountUIPanelSignUpEmail::HandleOnPanelOpened() {
  Page().NewsletterToggle->SetOn(false);
  Page().AcceptToSInputToggle->SetIsOn(false);
}

void ZMAccountUIPanelSignUpEmail::BtnNext() {
  // Marks the box if consent is absent and takes the mark away otherwise. The event below is
  // raised in both cases and doesn't carry the consent.
  Page().AcceptToSInputToggle->ForceToggleUncheckedMarks(!IsToSAccepted);
  OnBtnContinueClicked(Page().EmailInputFieldController->GetText(), Page().PasswordInputFieldController->GetText(),
                       Page().NewsletterToggle->IsOn());
}

}  // namespace ZM::Account
