#pragma once

#include "account/outside/ZMQDSRecords.h"
#include "account/steps/MobileVerifier.h"
#include "engine/base/Event.h"

namespace ZM::Account {

/// Verifies through the carrier's SDK, which sends the codes and knows the number of the SIM card. A new request
/// replaces the previous one.
class CarrierVerifier : public MobileVerifier {
 public:
  static constexpr double kTimeOut = 10;  // real seconds within which the SDK has to answer

  void SendCode(const std::string& number, const std::string& dialCode, ZMAccountAPIValidationCodeType type,
                Answer answer) override;
  void SignIn(const MobileSignIn& signIn, Answer answer) override;
  /// Signs in with the number of the SIM card.
  void SignInWithOneTap(Answer answer);
  /// Requests the SIM card's masked number, which ZMQDS then stores.
  void FetchPhoneInfo(Answer answer);

 private:
  using Failed = engine::Event<const ZMQDSErrorResponse&>;
  using SignedIn = engine::Event<const ZMQDSLoginResponse&>;

  void Expect(engine::Event<>& succeeded, Failed& failed, const Answer& answer);
  void ExpectLoginCode(SignedIn& succeeded, Failed& failed, const Answer& answer);
  void ExpectFailure(Failed& failed, const Answer& answer);
  void TradeLoginCode(const std::string& loginCode, const Answer& answer);

  std::unique_ptr<engine::Owner> question;  // destroyed together with everything that waits for the SDK
};

}  // namespace ZM::Account
