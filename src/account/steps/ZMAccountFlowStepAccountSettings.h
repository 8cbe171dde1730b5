#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// The family with its children.
class ZMAccountFlowStepAccountSettings : public ZMAccountFlowStep {
 public:
  enum class Status {
    BtnCloseClicked = 0,
    BtnLogoutClicked = 1,
    BtnEditProfileClicked = 2,
    BtnEditAccountClicked = 4,
    BtnAddProfileClicked = 5
  };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
