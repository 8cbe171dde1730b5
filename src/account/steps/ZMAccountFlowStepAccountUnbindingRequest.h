#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// Unlinks the social application.
class ZMAccountFlowStepAccountUnbindingRequest : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0, AccountUnbindingSucceed = 1, AccountUnbindingFailed = 2 };

 protected:
  void Begin(Visit& visit) override;

 private:
  void ShowResult(Visit& visit, bool isUnbound);
};

}  // namespace ZM::Account
