#pragma once

#include "account/steps/PhoneMakerStep.h"

namespace ZM::Account {

/// Signing in with the phone maker's account.
class ZMAccountFlowStepThirdPartyAccountLogin : public PhoneMakerStep {
 public:
  enum class Status { Completed = 0, RequiresZMAccount = 1, Canceled = 2, Suspended = 3 };

 protected:
  void Begin(Visit& visit) override;

 private:
  void LogIn(Visit& visit, const std::string& proof);
  void ShowLoginError(Visit& visit, const char* message, const std::string& code);
  void Complete(Status status);
};

}  // namespace ZM::Account
