#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// The account's pages are closed, and open when somebody asks for them.
class ZMAccountFlowStepLandingPage : public ZMAccountFlowStep {
 public:
  enum class Status { BtnAccountSettingsClicked = 0, Finished = 1 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
