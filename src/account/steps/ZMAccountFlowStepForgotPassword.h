#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

class ZMAccountUIPanelForgotPassword;

/// Sends a link for a new password.
class ZMAccountFlowStepForgotPassword : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0, InstructionsSentToEmail = 1 };

 protected:
  void Begin(Visit& visit) override;

 private:
  void HandleSent(Visit& visit, const std::string& email);
  void ShowError(Visit& visit, ZMAccountUIPanelForgotPassword& page, int code);
};

}  // namespace ZM::Account
