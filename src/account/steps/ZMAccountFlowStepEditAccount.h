#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

class ZMAccountUIPanelEditAccount;

/// Password, address, linked accounts, deletion.
class ZMAccountFlowStepEditAccount : public ZMAccountFlowStep {
 public:
  enum class Status {
    BtnCloseClicked = 0,
    BtnUpdateEmailClicked = 1,
    BtnDeleteAccountClicked = 2,
    BtnAccountBindingClicked = 3,
    BtnAccountUnBindingClicked = 4,
    BtnBindToThirdPartyClicked = 5,
    BtnUnbindFromThirdPartyClicked = 6
  };

 protected:
  void Begin(Visit& visit) override;

 private:
  void UpdatePassword(Visit& visit, ZMAccountUIPanelEditAccount& page);
  void LinkOrUnlink(Visit& visit, const std::string& providerId);
  void DeleteAccount(Visit& visit);
};

}  // namespace ZM::Account
