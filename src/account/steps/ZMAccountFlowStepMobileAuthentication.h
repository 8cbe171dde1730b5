#pragma once

#include "account/steps/MobileNumberStep.h"

namespace ZM::Account {

class ZMAccountUIPanelMobileAuthentication;

/// Signing in or up with a number and the code sent to it.
class ZMAccountFlowStepMobileAuthentication : public MobileNumberStep {
 public:
  enum class Status {
    BtnCloseClicked = 0,
    OnAccountLoggedIn = 1,
    OnNewAccountCreated = 2,
    OverseaLogin = 3,
    ThirdPartyAccountLogin = 4,
    OneClickLogin = 5
  };

  ZMAccountFlowStepMobileAuthentication() : MobileNumberStep("Mobile", kAnswers) {}

 protected:
  void Begin(Visit& visit) override;
  void GoOn(bool isNewAccount) override;
  std::string AccessPoint() const override;
  std::string LayoutName() const override;
  PageErrors CarrierErrors(bool) const override {
    return {.panelName = PanelName(), .errorEvent = "SendSMSCodeFailed"};
  }

 private:
  void ShowOtherWays(Visit& visit, ZMAccountUIPanelMobileAuthentication& page);
  void GoToThirdParty(Visit& visit, ZMAccountUIPanelMobileAuthentication& page, const std::string& providerId);
};

}  // namespace ZM::Account
