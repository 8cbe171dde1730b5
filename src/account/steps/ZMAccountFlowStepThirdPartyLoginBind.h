#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// A number for a maker's account that belongs to no family yet.
class ZMAccountFlowStepThirdPartyLoginBind : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0, OnAccountLoggedIn = 1, OnNewAccountCreated = 2 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
