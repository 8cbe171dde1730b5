#include "account/ZMAccountMyCenterButton.h"

#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/panels/ZMAccountUIManager.h"

namespace ZM::Account {

void ZMAccountMyCenterButton::Initialize() {
  ZMAccountManager& manager = ZMAccountManager::Instance();
  manager.OnLoginComplete.Add(this, [this] { Show(true); });
  manager.OnRegistrationComplete.Add(this, [this] { Show(true); });
  manager.OnLogOut.Add(this, [this] { Show(false); });
  Show(manager.IsUserLoggedIn());
}

void ZMAccountMyCenterButton::OnStarted() { ZMAccountUIManager::Instance().ReadAhead(); }

void ZMAccountMyCenterButton::Show(bool isSignedIn) {
  label->SetText(ZMAccountMessages::GetLocalizedMessage(isSignedIn ? ZMAccountMessages::Account
                                                                   : ZMAccountMessages::LoginAndSignUp));
  exclamation->SetActive(!isSignedIn);
}

}  // namespace ZM::Account
