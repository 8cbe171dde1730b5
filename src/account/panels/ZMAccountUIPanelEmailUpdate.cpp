#include "account/panels/ZMAccountUIPanelEmailUpdate.h"

namespace ZM::Account {

void ZMAccountUIPanelEmailUpdate::Initialize() {
  ZMAccountUIPanel::Initialize();
  const auto& page = Layout<ZMAccountUIPanelEmailUpdateOrientationComponent>();
  SetMainButton(*page.ConfirmButton, [this, &page] {
    OnBtnConfirmClicked(page.PasswordInputFieldController->GetText(), page.EmailInputFieldController->GetText());
  });
}

void ZMAccountUIPanelEmailUpdate::HandleOnPanelOpened() {
  const auto& page = Layout<ZMAccountUIPanelEmailUpdateOrientationComponent>();
  page.EmailInputFieldController->ClearAllText();
  page.PasswordInputFieldController->ClearAllText();
}

}  // namespace ZM::Account
