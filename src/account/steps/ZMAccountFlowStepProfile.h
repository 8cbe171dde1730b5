#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

class ZMAccountUIPanelProfile;

/// A child's name, age and gender.
class ZMAccountFlowStepProfile : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0, Finished = 1, AccountBinding = 2, ProfileLimitReached = 3, Suspended = 4 };

 protected:
  void Begin(Visit& visit) override;

 private:
  void Save(Visit& visit, ZMAccountUIPanelProfile& page);
  void HandleAnswer(Visit& visit, ZMAccountUIPanelProfile& page, int code);
};

}  // namespace ZM::Account
