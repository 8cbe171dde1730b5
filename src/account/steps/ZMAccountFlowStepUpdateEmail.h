#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// Another e-mail address for the account.
class ZMAccountFlowStepUpdateEmail : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0, EmailUpdateFinished = 1 };

 protected:
  void Begin(Visit& visit) override;

 private:
  void HandleAnswer(Visit& visit, ZMAccountUIPanel& page, int code, const std::string& email);
};

}  // namespace ZM::Account
