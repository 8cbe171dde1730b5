#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// Links the maker's account to the family's.
class ZMAccountFlowStepThirdPartyAccountBinding : public ZMAccountFlowStep {
 public:
  enum class Status { Bound = 0, Failed = 1 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
