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

/// Proves that a mobile number is the parent's: sends a code there, and signs in with it. The backend can do it, and so
/// can a carrier's SDK.
class MobileVerifier : public engine::Owner {
 public:
  /// One of ZMAccountAPIResponseCodes. With a text it is the carrier's own code and message.
  using Answer = engine::Callback<int, std::string>;

  static std::unique_ptr<MobileVerifier> Make();

  virtual void SendCode(const std::string& number, const std::string& dialCode, ZMAccountAPIValidationCodeType type,
                        Answer answer) = 0;
  virtual void SignIn(const MobileSignIn& signIn, Answer answer) = 0;
};

}  // namespace ZM::Account
