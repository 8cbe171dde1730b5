#pragma once

#include "account/flows/ZMAccountFlowStep.h"

namespace ZM::Account {

class ZMAccountUIPanelSignUpEmail;

/// A new account with an e-mail address.
class ZMAccountFlowStepSignUpWithEmail : public ZMAccountFlowStep {
 public:
  enum class Status { BtnCloseClicked = 0, BtnSignIn = 1, SignUpSuccess = 2 };

 protected:
  void Begin(Visit& visit) override;
  void End() override;

 private:
  struct Entries {
    std::string email, password;
    bool wantsNews;
  };
  void GoOn(Visit& visit, ZMAccountUIPanelSignUpEmail& page, const Entries& entries);
  void SignUp(Visit& visit, ZMAccountUIPanelSignUpEmail& page, const Entries& entries);
  void Congratulate(Visit& visit, bool wantsNews);

  std::string accessPoint;  // from which the sign-up was opened, for analytics
};

}  // namespace ZM::Account
