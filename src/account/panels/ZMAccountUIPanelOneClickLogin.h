#pragma once

#include "account/panels/ZMAccountUIPanel.h"
#include "account/widgets/ZMAccountToggle.h"
#include "ui-services/text/UIClickableText.h"

namespace ZM::Account {

class ZMAccountUIPanelOneClickLoginOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Button> BtnContinue, BtnDifferentLoginMethod;
  engine::Ref<Base::UIClickableText> ClickableTextAgreement;
  engine::Ref<engine::Text> MobileNumberText;
  engine::Ref<ZMAccountToggle> ToggleAgreement;
};
ENGINE_DESCRIBE(ZMAccountUIPanelOneClickLoginOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (BtnContinue, BtnDifferentLoginMethod, ClickableTextAgreement, MobileNumberText, ToggleAgreement))

/// Signs in with the number of the SIM card, which the carrier provides.
class ZMAccountUIPanelOneClickLogin : public ZMAccountUIPanel {
 public:
  static constexpr const char* CarrierPrivacyTextID = "\"cp\"";  // a link of the agreement, beside "tos" and "pp"

  engine::Event<> OnBtnContinueClicked, OnBtnDifferentLoginMethodClicked;
  engine::Event<> OnBtnTermsOfServiceClicked, OnBtnPrivacyPolicyClicked, OnBtnCarrierPrivacyClicked;
  engine::Event<bool> OnAgreementCheckBoxClicked;

  void Initialize() override;
  /// The carrier's own terms are named by their title.
  void SetupOneClickLoginInfo(const std::string& number, const std::string& privacyName);
  bool IsToSAccepted() const { return Page().ToggleAgreement->IsOn(); }
  void SetAgreementToggle(bool status) { Page().ToggleAgreement->SetIsOn(status); }

  /// "188****8888"
  static std::string MaskNumber(const std::string& number);

 private:
  ZMAccountUIPanelOneClickLoginOrientationComponent& Page() const {
    return Layout<ZMAccountUIPanelOneClickLoginOrientationComponent>();
  }
};
ENGINE_DESCRIBE(ZMAccountUIPanelOneClickLogin, (ZMAccountUIPanel), ())

/// The same as a card over the page below.
class ZMAccountUIPanelOneClickLoginMicro : public ZMAccountUIPanelOneClickLogin {};
ENGINE_DESCRIBE(ZMAccountUIPanelOneClickLoginMicro, (ZMAccountUIPanelOneClickLogin), ())

}  // namespace ZM::Account
