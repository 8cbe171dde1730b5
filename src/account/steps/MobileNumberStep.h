#pragma once

#include "account/panels/ZMAccountUIPanelMobileThirdPartyLoginBind.h"
#include "account/steps/MobileVerifier.h"
#include "account/steps/SignInStep.h"

namespace ZM::Account {

/// A page on which a parent types a number and the code sent to it.
class MobileNumberStep : public SignInStep {
 protected:
  using SignInStep::SignInStep;

  /// Handles what all of these pages offer: requesting a code and signing in.
  void Wire(Visit& visit, ZmAccountUIPanelMobileSignInBase& page);
  /// Handles the links and the check box of the agreement, on pages that have one.
  void WireAgreement(Visit& visit, ZMAccountUIPanelMobileThirdPartyLoginBind& page);
  void End() override;

  virtual void RequestCode(Visit& visit, ZmAccountUIPanelMobileSignInBase& page, const std::string& number,
                           const std::string& dialCode);
  virtual void SignIn(Visit& visit, ZmAccountUIPanelMobileSignInBase& page, const MobileSignIn& signIn);
  void SendCode(Visit& visit, ZmAccountUIPanelMobileSignInBase& page, const std::string& number,
                const std::string& dialCode, ZMAccountAPIValidationCodeType type);
  void ShowCodeError(ZMAccountUIPanel& page, int code);
  // For analytics.
  virtual void HandleCodeAnswer(bool isSent, const std::string& message);
  virtual std::string AccessPoint() const { return {}; }
  virtual const char* SignInButton() const { return "Login_SignUp"; }

  /// How errors of the carrier are shown and reported. They have no table: they bring their message.
  virtual PageErrors CarrierErrors(bool isSignIn) const;

 private:
  void ShowCarrierError(ZMAccountUIPanel& page, const PageErrors& errors, int code, const std::string& message);

  std::unique_ptr<MobileVerifier> verifier;
};

}  // namespace ZM::Account
