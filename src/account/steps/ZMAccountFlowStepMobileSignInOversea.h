#pragma once

#include "account/steps/MobileNumberStep.h"

namespace ZM::Account {

/// Signing in outside China with the number of an existing account. Accounts are created with an e-mail address there.
class ZMAccountFlowStepMobileSignInOversea : public MobileNumberStep {
 public:
  enum class Status { SignIn = 1, ForgotPassword = 2, EmailLogin = 3 };

  ZMAccountFlowStepMobileSignInOversea();

 protected:
  void Begin(Visit& visit) override;
  void GoOn(bool) override { Report(Status::SignIn); }
  void HandleCodeAnswer(bool, const std::string&) override {}
  const char* PageName() const override { return "LoginOnly"; }
  const char* SignInButton() const override { return "LoginOnly"; }
  PageErrors CarrierErrors(bool isSignIn) const override;
  void RequestCode(Visit& visit, ZmAccountUIPanelMobileSignInBase& page, const std::string& number,
                   const std::string& dialCode) override;
  void SignIn(Visit& visit, ZmAccountUIPanelMobileSignInBase& page, const MobileSignIn& signIn) override;

 private:
  /// Calls back if the number has an account; otherwise shows an error.
  void CheckAccount(Visit& visit, ZMAccountUIPanel& page, const std::string& number, engine::Callback<> exists);
};

}  // namespace ZM::Account
