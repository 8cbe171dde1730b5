#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// Deletes an account with a number.
class ZMAccountFlowStepDeleteAccountMobileNumber : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0, InfoPage = 1 };

 protected:
  void Begin(Visit& visit) override;

 private:
  void HandleAnswer(Visit& visit, ZMAccountUIPanel& page, int code);
};

}  // namespace ZM::Account
