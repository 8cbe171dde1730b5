#pragma once

#include "account/panels/ZMAccountUIPanelOneClickLogin.h"
#include "account/steps/CarrierVerifier.h"
#include "account/steps/SignInStep.h"

namespace ZM::Account {

/// Signs in with the number provided by the carrier.
class ZMAccountFlowStepOneClickLogin : public SignInStep {
 public:
  enum class Status { OnNewAccountCreated = 1, OnAccountLoggedIn = 2, DifferentLoginMethod = 3, Close = 4 };

  ZMAccountFlowStepOneClickLogin() : SignInStep("OneClick", kAnswers, true) {}

 protected:
  void Begin(Visit& visit) override;
  void End() override { carrier.reset(); }
  void GoOn(bool isNewAccount) override;
  std::string LayoutName() const override;

 private:
  void Wire(Visit& visit, ZMAccountUIPanelOneClickLogin& page);
  void Continue(Visit& visit, ZMAccountUIPanelOneClickLogin& page);

  std::unique_ptr<CarrierVerifier> carrier;
};

}  // namespace ZM::Account
