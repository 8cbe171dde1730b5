#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// The same for accounts of the e-mail flow.
class ZMAccountFlowStepMobileSignInOversea : public ZMAccountFlowStep {
 public:
  enum class Status { SignIn = 1, ForgotPassword = 2, EmailLogin = 3 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
