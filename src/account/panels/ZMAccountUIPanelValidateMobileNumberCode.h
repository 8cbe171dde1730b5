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

/// Asks for a code, with a box for each digit. The last digit submits it.
class ZMAccountUIPanelValidateMobileNumberCode : public ZMAccountUIPanel {
 public:
  static constexpr const char* MobileNumberKey = "[MobileNumber]";

  engine::Event<> OnBtnSendCodeClicked;
  engine::Event<std::string> OnCodeEntered;

  void Initialize() override;
  /// Shows the number in the description, where the message contains the key above. The message must be translated; by
  /// default it says that a code was sent.
  void SetMobileNumber(const std::string& mobileNumber, const std::string& codeValidationMessage = {});
  bool IsCountingDown() const { return Code().BtnSMSCode->IsCountingDown(); }
  /// Disables the button while a code is being sent.
  void ToggleCodeButton(bool isOn) { Code().BtnSMSCode->TryToggleInteractable(isOn); }
  void ClearAllText();

  static std::string DescriptionFor(const std::string& mobileNumber, const std::string& message);

 protected:
  void HandleOnPanelOpened() override { ClearAllText(); }

 private:
  ZMAccountUIPanelValidateMobileNumberCodeOrientationComponent& Code() const {
    return Layout<ZMAccountUIPanelValidateMobileNumberCodeOrientationComponent>();
  }
};
ENGINE_DESCRIBE(ZMAccountUIPanelValidateMobileNumberCode, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
