#pragma once

#include "account/flows/ZMAccountFlowStep.h"
#include "account/steps/CarrierVerifier.h"

namespace ZM::Account {

/// Requests the masked number of this phone from the carrier.
class ZMAccountFlowStepGetOneClickLoginPhoneInfo : public ZMAccountFlowStep {
 public:
  enum class Status { Success = 0, Failure = 1 };

 protected:
  void Begin(Visit& visit) override;
  void End() override { carrier.reset(); }

 private:
  std::unique_ptr<CarrierVerifier> carrier;
};

}  // namespace ZM::Account
