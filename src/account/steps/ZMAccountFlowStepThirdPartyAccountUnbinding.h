#pragma once

#include "account/steps/PhoneMakerStep.h"

namespace ZM::Account {

/// Unlinks it.
class ZMAccountFlowStepThirdPartyAccountUnbinding : public PhoneMakerStep {
 public:
  enum class Status { Unbound = 0, Failed = 1 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
