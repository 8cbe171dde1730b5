#include "account/panels/ZMAccountUIPanelMobileThirdPartyLoginBind.h"

namespace ZM::Account {

void ZMAccountUIPanelMobileThirdPartyLoginBind::Initialize() {
  ZmAccountUIPanelMobileSignInBase::Initialize();
  Agreement().ToggleAgreement->Initialize();
  Agreement().ToggleAgreement->AddOnValueChangedListener(
      Bind(this, [this](bool isOn) { OnAgreementCheckBoxClicked(isOn); }));
  Agreement().BtnAgreement->OnLinkClicked().Add(this, [this](const std::string& link) {
    if (link == TOSTextID) OnTermsOfServiceClicked();
    if (link == PrivacyPolicyTextID) OnPrivacyPolicyClicked();
  });
}

void ZMAccountUIPanelMobileThirdPartyLoginBind::HandleOnClickLoginSignUpButton() {
  Agreement().ToggleAgreement->ForceToggleUncheckedMarks(!IsToSAccepted());
  ZmAccountUIPanelMobileSignInBase::HandleOnClickLoginSignUpButton();
}

}  // namespace ZM::Account
