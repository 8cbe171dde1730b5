#include "account/panels/ZMAccountUIPanelMobileSignInOversea.h"

namespace ZM::Account {

void ZMAccountUIPanelMobileSignInOversea::Initialize() {
  ZmAccountUIPanelMobileSignInBase::Initialize();
  const auto& layout = Layout<ZMAccountUIPanelMobileSignInOverseaOrientationComponent>();
  const auto openEmail = [this] { OnBtnEmailLoginClick(); };
  layout.BtnEmailLogin->onClick.Add(this, openEmail);
  OnPanelAndroidBackButtonTapped.Add(this, openEmail);
  layout.BtnForgetPassword->OnLinkClicked().Add(this, [this](const std::string&) { OnBtnForgetPasswordClick(); });
}

}  // namespace ZM::Account
