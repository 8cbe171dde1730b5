#include "account/panels/ZMAccountUIPanelOneClickLogin.h"

#include "account/ZMAccountMessages.h"
#include "account/panels/ZMAccountUIPanelMobileThirdPartyLoginBind.h"

#include <boost/algorithm/string/replace.hpp>

namespace ZM::Account {

void ZMAccountUIPanelOneClickLogin::Initialize() {
  ZMAccountUIPanel::Initialize();
  Page().ToggleAgreement->Initialize();
  SetAgreementToggle(true);
  Page().ToggleAgreement->AddOnValueChangedListener(
      Bind(this, [this](bool isOn) { OnAgreementCheckBoxClicked(isOn); }));
  SetMainButton(*Page().BtnContinue, [this] {
    Page().ToggleAgreement->ForceToggleUncheckedMarks(!IsToSAccepted());
    OnBtnContinueClicked();
  });
  Page().BtnDifferentLoginMethod->onClick.Add(this, [this] { OnBtnDifferentLoginMethodClicked(); });
  Page().ClickableTextAgreement->OnLinkClicked().Add(this, [this](const std::string& link) {
    if (link == ZMAccountUIPanelMobileThirdPartyLoginBind::TOSTextID) OnBtnTermsOfServiceClicked();
    if (link == ZMAccountUIPanelMobileThirdPartyLoginBind::PrivacyPolicyTextID) OnBtnPrivacyPolicyClicked();
    if (link == CarrierPrivacyTextID) OnBtnCarrierPrivacyClicked();
  });
}

void ZMAccountUIPanelOneClickLogin::SetupOneClickLoginInfo(const std::string& number, const std::string& privacyName) {
  Page().MobileNumberText->SetText(MaskNumber(number));
  Page().ClickableTextAgreement->SetText(
      boost::replace_all_copy(ZMAccountMessages::GetLocalizedMessage(ZMAccountMessages::OneClickLoginAgreement),
                              "[Carrier Privacy]", privacyName));
}

std::string ZMAccountUIPanelOneClickLogin::MaskNumber(const std::string& number) {
  constexpr std::size_t kFirst = 3, kLast = 4;
  if (number.size() <= kFirst + kLast) return number;
  return number.substr(0, kFirst) + std::string(number.size() - kFirst - kLast, '*') +
         number.substr(number.size() - kLast);
}

}  // namespace ZM::Account
