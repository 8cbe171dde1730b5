#pragma once

#include "account/family/AccountCodes.h"
#include "engine/base/Callback.h"

#include <memory>
#include <string>

namespace ZM::Account {

struct MobileSignIn {
  std::string number, dialCode, code;
  bool mayCreateAccount = true;
};

/// Sends a code through the backend. When the code was really sent, the count-down for its number begins, even if the
/// page that requested it has closed meanwhile.
void SendValidationCode(const std::string& mobileNumber, ZMAccountAPIValidationCodeType type,
                        engine::Callback<int> answer);

/// Verifies a mobile number: sends a code to it, and signs in with that code. Either the backend does this or the
/// carrier's SDK.
class MobileVerifier : public engine::Owner {
 public:
  /// One of ZMAccountAPIResponseCodes and an empty text, or the carrier's own code and message.
  using Answer = engine::Callback<int, std::string>;

  static std::unique_ptr<MobileVerifier> Make();

  virtual void SendCode(const std::string& number, const std::string& dialCode, ZMAccountAPIValidationCodeType type,
                        Answer answer) = 0;
  virtual void SignIn(const MobileSignIn& signIn, Answer answer) = 0;
};

}  // namespace ZM::Account
