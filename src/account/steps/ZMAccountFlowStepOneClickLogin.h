#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// Signing in with the number that the carrier knows.
class ZMAccountFlowStepOneClickLogin : public ZMAccountFlowStep {
 public:
  enum class Status { OnNewAccountCreated = 1, OnAccountLoggedIn = 2, DifferentLoginMethod = 3, Close = 4 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
