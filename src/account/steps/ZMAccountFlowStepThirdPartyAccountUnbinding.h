#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// Unlinks it.
class ZMAccountFlowStepThirdPartyAccountUnbinding : public ZMAccountFlowStep {
 public:
  enum class Status { Unbound = 0, Failed = 1 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
