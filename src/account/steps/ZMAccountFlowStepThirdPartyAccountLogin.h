#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// Signing in with the phone maker's account.
class ZMAccountFlowStepThirdPartyAccountLogin : public ZMAccountFlowStep {
 public:
  enum class Status { Completed = 0, RequiresZMAccount = 1, Canceled = 2, Suspended = 3 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
