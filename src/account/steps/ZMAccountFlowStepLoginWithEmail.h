#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

class ZMAccountUIPanelSignInEmail;

/// Signing in with an e-mail address.
class ZMAccountFlowStepLoginWithEmail : public ZMAccountFlowStep {
 public:
  enum class Status {
    BtnCloseClicked = 0,
    LoginSuccess = 1,
    BtnCreateAccountClicked = 2,
    BtnForgotPasswordClicked = 3,
    LoginWithMobileNumber = 4
  };

 protected:
  void Begin(Visit& visit) override;
  void End() override;

 private:
  void ShowOtherWays(ZMAccountUIPanelSignInEmail& page);
  void HandleAnswer(Visit& visit, ZMAccountUIPanelSignInEmail& page, int code);
};

}  // namespace ZM::Account
