#pragma once

#include "account/panels/ZMAccountUIPanel.h"

namespace ZM::Account {

class ZMAccountUIPanelEmailUpdateOrientationComponent : public ZMAccountUIPanelOrientationComponent {
 public:
  engine::Ref<engine::Button> ConfirmButton;
  engine::Ref<ZMAccountUIInputFieldControllerEmail> EmailInputFieldController;
  engine::Ref<ZMAccountUIInputFieldController> PasswordInputFieldController;
};
ENGINE_DESCRIBE(ZMAccountUIPanelEmailUpdateOrientationComponent, (ZMAccountUIPanelOrientationComponent),
                (ConfirmButton, EmailInputFieldController, PasswordInputFieldController))

/// Another e-mail address for the account.
class ZMAccountUIPanelEmailUpdate : public ZMAccountUIPanel {
 public:
  engine::Event<std::string, std::string> OnBtnConfirmClicked;  // the password first, then the new address

  void Initialize() override;

 protected:
  void HandleOnPanelOpened() override;
};
ENGINE_DESCRIBE(ZMAccountUIPanelEmailUpdate, (ZMAccountUIPanel), ())

}  // namespace ZM::Account
