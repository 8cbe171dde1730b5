#pragma once

#include "account/steps/PhoneMakerStep.h"

namespace ZM::Account {

/// Unlinks the phone maker's account from the family's.
class ZMAccountFlowStepThirdPartyAccountUnbinding : public PhoneMakerStep {
 public:
  enum class Status { Unbound = 0, Failed = 1 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
