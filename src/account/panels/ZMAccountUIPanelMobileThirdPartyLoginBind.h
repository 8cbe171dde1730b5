#pragma once

#include "account/panels/ZmAccountUIPanelMobileSignInBase.h"
#include "account/widgets/ZMAccountToggle.h"
#include "ui-services/text/UIClickableText.h"

namespace ZM::Account {

class ZMAccountUIPanelMobileThirdPartyLoginBindOrientationComponent
    : public ZmAccountUIPanelMobileSignInBaseOrientationComponent {
 public:
  engine::Ref<Base::UIClickableText> BtnAgreement;
  engine::Ref<ZMAccountToggle> ToggleAgreement;
};
ENGINE_DESCRIBE(ZMAccountUIPanelMobileThirdPartyLoginBindOrientationComponent,
                (ZmAccountUIPanelMobileSignInBaseOrientationComponent), (BtnAgreement, ToggleAgreement))

/// The same with the terms to agree to. By default it adds a number to a phone maker's account.
class ZMAccountUIPanelMobileThirdPartyLoginBind : public ZmAccountUIPanelMobileSignInBase {
 public:
  // The links of the agreement, as they are written there.
  static constexpr const char *TOSTextID = "\"tos\"", *PrivacyPolicyTextID = "\"pp\"";

  engine::Event<> OnTermsOfServiceClicked, OnPrivacyPolicyClicked;
  engine::Event<bool> OnAgreementCheckBoxClicked;

  void Initialize() override;
  bool IsToSAccepted() const { return Agreement().ToggleAgreement->IsOn(); }
  void SetToSAgreementToggle(bool isToSAccepted) { Agreement().ToggleAgreement->SetIsOn(isToSAccepted); }

 protected:
  void HandleOnClickLoginSignUpButton() override;

 private:
  ZMAccountUIPanelMobileThirdPartyLoginBindOrientationComponent& Agreement() const {
    return Layout<ZMAccountUIPanelMobileThirdPartyLoginBindOrientationComponent>();
  }
};
ENGINE_DESCRIBE(ZMAccountUIPanelMobileThirdPartyLoginBind, (ZmAccountUIPanelMobileSignInBase), ())

}  // namespace ZM::Account
