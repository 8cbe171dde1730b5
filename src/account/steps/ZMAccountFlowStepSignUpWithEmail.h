#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// A new account with an e-mail address.
class ZMAccountFlowStepSignUpWithEmail : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0, BtnSignIn = 1, SignUpSuccess = 2 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
