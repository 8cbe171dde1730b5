#pragma once

#include "account/steps/MobileNumberStep.h"

namespace ZM::Account {

/// A number for a maker's account that belongs to no family yet.
class ZMAccountFlowStepThirdPartyLoginBind : public MobileNumberStep {
 public:
  enum class Status { BtnCloseClicked = 0, OnAccountLoggedIn = 1, OnNewAccountCreated = 2 };

  ZMAccountFlowStepThirdPartyLoginBind() : MobileNumberStep("Binding_Phone_Page", kAnswers) {}

 protected:
  void Begin(Visit& visit) override;
  void GoOn(bool isNewAccount) override;

 private:
  void AskToStay(Visit& visit);
};

}  // namespace ZM::Account
