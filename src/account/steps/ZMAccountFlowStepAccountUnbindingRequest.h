#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// Unlinks the social application.
class ZMAccountFlowStepAccountUnbindingRequest : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCancelClicked = 0, UnbindSuccess = 1, UnbindFailed = 2 };

 protected:
  void Begin(Visit& visit) override;

 private:
  void ShowResult(Visit& visit, bool isUnbound);
};

}  // namespace ZM::Account
