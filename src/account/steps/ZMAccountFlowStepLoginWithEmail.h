#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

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
};

}  // namespace ZM::Account
