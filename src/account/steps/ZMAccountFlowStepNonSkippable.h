#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

/// Goes on only once somebody is signed in.
class ZMAccountFlowStepNonSkippable : public ZMAccountFlowStep {
 public:
  enum class Status { UserLoggedIn = 0, UserNotLoggedIn = 1 };

 protected:
  void Begin(Visit& visit) override;
};

}  // namespace ZM::Account
