#pragma once

#include "account/ZMAccountMessages.h"
#include "account/panels/ZMAccountUIPanel.h"
#include "account/widgets/ZMAccountSMSCodeButton.h"

namespace ZM::Account {

class ZMAccountUIPanelValidateMobileNumberCodeOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<ZMAccountSMSCodeButton> BtnSMSCode;
  engine::Ref<engine::Text> DescriptionText;
  engine::Ref<ZMAccountUIInputFieldControllerNumberValidation> NumberValidationInputFieldController;
};
ENGINE_DESCRIBE(ZMAccountUIPanelValidateMobileNumberCodeOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (BtnSMSCode, DescriptionText, NumberValidationInputFieldController))

/// A code in boxes, which the last digit sends off. It opens when one has just been sent.
class ZMAccountUIPanelValidateMobileNumberCode : public ZMAccountUIPanel {
 public:
  engine::Event<> OnBtnSendCodeClicked;
  engine::Event<std::string> OnCodeEntered;

  void Initialize() override;
  /// Names the number in the description: "[MobileNumber]" in the message, which is translated.
  void SetMobileNumber(const std::string& mobileNumber, const std::string& codeValidationMessage = {});
  /// Goes on with a count-down that began before this panel was made.
  void StartRetryCountdownWithCountdownTime(int seconds) {
    Code().BtnSMSCode->StartRetryCountdownWithCountdownTime(seconds);
  }
  void ClearAllText();

  static std::string DescriptionFor(const std::string& mobileNumber, const std::string& message);

 protected:
  void HandleOnPanelOpened() override;

 private:
  ZMAccountUIPanelValidateMobileNumberCodeOrientationComponent& Code() const {
    return Layout<ZMAccountUIPanelValidateMobileNumberCodeOrientationComponent>();
  }
};
ENGINE_DESCRIBE(ZMAccountUIPanelValidateMobileNumberCode, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
