#pragma once

#include "account/ZMAccountOpenConfig.h"
#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// The account's pages are closed, and open on request.
class ZMAccountFlowStepLandingPage : public ZMAccountFlowStep {
 public:
  enum class Status { BtnAccountSettingsClicked = 0, Finished = 1 };

 protected:
  void Begin(Visit& visit) override;
  void End() override;

 private:
  void Open(const std::string& accessPoint, const ZMAccountOpenConfig& config);
};

}  // namespace ZM::Account
