#pragma once

#include "account/panels/ZMAccountUIPanel.h"
#include "ui-services/text/UIClickableText.h"

namespace ZM::Account {

class ZMAccountUIPanelEnterMobileNumberOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Button> BtnContinue;
  engine::Ref<Base::UIClickableText> BtnAgreement;
  engine::Ref<ZMAccountUIInputFieldControllerMobileNumber> MobileNumberInputFieldController;
};
ENGINE_DESCRIBE(ZMAccountUIPanelEnterMobileNumberOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (BtnContinue, BtnAgreement, MobileNumberInputFieldController))

/// Asks only for a number.
class ZMAccountUIPanelEnterMobileNumber : public ZMAccountUIPanel {
 public:
  engine::Event<std::string, std::string> OnBtnContinueClicked;  // dial code, number
  engine::Event<> OnBtnTermsOfServiceClicked, OnBtnPrivacyPolicyClicked;

  void Initialize() override;
};
ENGINE_DESCRIBE(ZMAccountUIPanelEnterMobileNumber, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
