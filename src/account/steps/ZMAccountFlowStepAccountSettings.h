#pragma once

#include "account/family/ZMAccountUserData.h"
#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

class ZMAccountUIPanelAccountSettings;

/// The family with its children.
class ZMAccountFlowStepAccountSettings : public ZMAccountFlowStep {
 public:
  enum class Status {
    BtnCloseClicked = 0,
    BtnLogoutClicked = 1,
    BtnEditProfileClicked = 2,
    BtnEditAccountClicked = 4,
    BtnAddProfileClicked = 5
  };

 protected:
  void Begin(Visit& visit) override;

 private:
  void Fill(ZMAccountUIPanelAccountSettings& page, const UserProfileDataBackend& family);
  void EditProfile(std::int64_t kidId);
  void AskToSwitch(Visit& visit, ZMAccountUIPanelAccountSettings& page, std::int64_t kidId);
  void AskToLogOut(Visit& visit);
  void LogOut();
};

}  // namespace ZM::Account
