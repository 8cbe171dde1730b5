#include "account/panels/ZMAccountUIPanelEnterMobileNumber.h"

#include "account/panels/ZMAccountUIPanelMobileThirdPartyLoginBind.h"

namespace ZM::Account {

void ZMAccountUIPanelEnterMobileNumber::Initialize() {
  ZMAccountUIPanel::Initialize();
  const auto& layout = Layout<ZMAccountUIPanelEnterMobileNumberOrientationComponent>();
  SetMainButton(*layout.BtnContinue, [this, &layout] {
    OnBtnContinueClicked(layout.MobileNumberInputFieldController->DialCode(),
                         layout.MobileNumberInputFieldController->MobileNumber());
  });
  layout.BtnAgreement->OnLinkClicked().Add(this, [this](const std::string& link) {
    if (link == ZMAccountUIPanelMobileThirdPartyLoginBind::TOSTextID) OnBtnTermsOfServiceClicked();
    if (link == ZMAccountUIPanelMobileThirdPartyLoginBind::PrivacyPolicyTextID) OnBtnPrivacyPolicyClicked();
  });
}

}  // namespace ZM::Account
