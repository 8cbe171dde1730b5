#include "account/panels/ZMAccountUIPanelForgotPassword.h"

namespace ZM::Account {

void ZMAccountUIPanelForgotPassword::Initialize() {
  ZMAccountUIPanel::Initialize();
  const auto& page = Layout<ZMAccountUIPanelForgotPasswordOrientationComponent>();
  SetMainButton(*page.BtnResetPassword,
                [this, &page] { OnBtnConfirmClicked(page.EmailInputFieldController->GetText()); });
  page.EmailInputFieldController->OnEndEdit.Add(this, [this] { OnEndEditEmail(); });
}

}  // namespace ZM::Account
