#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

class ZMAccountUIPanelWelcome;

/// The welcome page. Everything except skipping it requires a grown-up.
class ZMAccountFlowStepWelcome : public ZMAccountFlowStep {
 public:
  enum class Status {
    BtnSignUpClicked = 0,
    BtnLogInClicked = 1,
    BtnLogInSignUpClicked = 2,
    BtnSkipClicked = 3,
    BtnThirdPartyAccountClicked = 4
  };

 protected:
  void Begin(Visit& visit) override;

 private:
  void WireCustomButtons(Visit& visit, ZMAccountUIPanelWelcome& page);
  void Leave(Visit& visit, ZMAccountUIPanelWelcome& page, Status status, const std::string& providerId = {});
  void Skip(ZMAccountUIPanelWelcome& page);
  void Complete(Status status);
};

}  // namespace ZM::Account
