#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// The welcome page.
class ZMAccountFlowStepWelcome : public ZMAccountFlowStep {
 public:
  enum class Status {
    BtnSignUpClicked = 0,
    BtnLogInClicked = 1,
    BtnLogInSignUpClicked = 2,
    BtnSkipClicked = 3,
    BtnThirdPartyAccountClicked = 4
  };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
