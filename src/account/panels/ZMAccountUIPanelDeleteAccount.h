#pragma once

#include "account/panels/ZMAccountUIPanel.h"

namespace ZM::Account {

class ZMAccountUIPanelDeleteAccountOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Button> DeleteAccountButton;
  engine::Ref<engine::Text> DescriptionText;  // announces the letter
  engine::Ref<ZMAccountUIInputFieldController> PasswordInputFieldController, DeleteTextInputFieldController;
};
ENGINE_DESCRIBE(ZMAccountUIPanelDeleteAccountOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (DeleteAccountButton, DescriptionText, PasswordInputFieldController, DeleteTextInputFieldController))

/// Asks for the word "Delete", in the language of the device, and for the password.
class ZMAccountUIPanelDeleteAccount : public ZMAccountUIPanel {
 public:
  engine::Event<std::string> OnBtnConfirmClicked;  // the password

  void Initialize() override;
  void AnnounceLetter(bool isSent) { Page().DescriptionText->Object().SetActive(isSent); }

 protected:
  void HandleOnPanelOpened() override;
  bool IsInputValid() const override;

 private:
  ZMAccountUIPanelDeleteAccountOrientationComponent& Page() const {
    return Layout<ZMAccountUIPanelDeleteAccountOrientationComponent>();
  }
};
ENGINE_DESCRIBE(ZMAccountUIPanelDeleteAccount, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
