#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// Asks the carrier for the masked number of this phone.
class ZMAccountFlowStepGetOneClickLoginPhoneInfo : public ZMAccountFlowStep {
 public:
  enum class Status { Success = 0, Failure = 1 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
