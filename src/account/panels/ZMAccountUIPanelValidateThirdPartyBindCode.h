/*
 * Declares a panel for an SMS code that is confirmed with a button, and the component that holds
 * its widgets. The panel has no data fields of its own: the typed code and the countdown belong to
 * the widgets, which its methods reach through Code().
 */
#pragma once

#include "account/panels/ZMAccountUIPanel.h"
#include "account/widgets/ZMAccountSMSCodeButton.h"

namespace ZM::Account {

class ZMAccountUIPanelValidateThirdPartyBindCodeOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<ZMAccountAuthenticationSMSCodeButton> BtnSMSCode;
  engine::Ref<engine::Text> DescriptionText;
  engine::Ref<engine::Button> BtnCheckValidationCode;
  engine::Ref<ZMAccountUIInputFieldControllerLengthValidation> SmsCodeInputFieldController;
};
ENGINE_DESCRIBE(ZMAccountUIPanelValidateThirdPartyBindCodeOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (BtnSMSCode, DescriptionText, BtnCheckValidationCode, SmsCodeInputFieldController))

/// The code that confirms that a phone maker's account belongs to the family's number.
class ZMAccountUIPanelValidateThirdPartyBindCode : public ZMAccountUIPanel {
 public:
  // Neither event carries data. A handler for the check gets the code from GetValidationCode.
  engine::Event<> OnBtnSendCodeClicked, OnBtnCheckValidationCode;

  void Initialize() override;
  // Leaving the message out selects the default description.
  void SetMobileNumber(const std::string& mobileNumber, const std::string& codeValidationMessage = {});
  /// Disables the button while a code is being sent.
  void ToggleCodeButton(bool isOn) { Code().BtnSMSCode->TryToggleInteractable(isOn); }
  // Gives the field's current text, so read it before ClearAllText or the next opening empties the
  // field.
  std::string GetValidationCode() const { return Code().SmsCodeInputFieldController->GetText(); }
  void ClearAllText() { Code().SmsCodeInputFieldController->ClearAllText(); }

 protected:
  // A code typed during an earlier visit doesn't stay in the field.
  void HandleOnPanelOpened() override { ClearAllText(); }

 private:
  // Asks for the layout on each call and keeps no reference to it in the panel.
  ZMAccountUIPanelValidateThirdPartyBindCodeOrientationComponent& Code() const {
    return Layout<ZMAccountUIPanelValidateThirdPartyBindCodeOrientationComponent>();
  }
};
ENGINE_DESCRIBE(ZMAccountUIPanelValidateThirdPartyBindCode, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
