#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// A child's name, age and gender.
class ZMAccountFlowStepProfile : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0, Finished = 1, AccountBinding = 2, ProfileLimitReached = 3, Suspended = 4 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
