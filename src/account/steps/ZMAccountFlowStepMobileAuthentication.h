#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// Signing in or up with a number and the code sent to it.
class ZMAccountFlowStepMobileAuthentication : public ZMAccountFlowStep {
 public:
  enum class Status {
    BtnCloseClicked = 0,
    OnAccountLoggedIn = 1,
    OnNewAccountCreated = 2,
    OverseaLogin = 3,
    ThirdPartyAccountLogin = 4,
    OneClickLogin = 5
  };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
