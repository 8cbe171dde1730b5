#pragma once

#include "account/outside/ZMQDSRecords.h"
#include "engine/native/NativeStandIn.h"

#include <optional>

namespace engine {
class WebTransfer;
}

namespace ZM::Account {

/// "com.zumoko.qds.ZMQDSSDKHelper": asks the local backend, which simulates the carrier and the phone's SIM card.
/// Scripts can make it refuse, as without a SIM card, or never answer.
class NativeCarrier : public engine::NativeStandIn {
 public:
  NativeCarrier();

  void Initialize(const std::string& listenerConfiguration, const std::string& configuration);
  void SendValidationCodeRequest(const std::string& phoneNumber, const std::string& regionCode);
  void SendValidationCodeLoginRequest(const std::string& phoneNumber, const std::string& regionCode,
                                      const std::string& smsCode);
  void SendGetMaskPhoneInfoRequest();
  void SendComAuthLogInRequest();
  bool IsUserLoggedIn() { return !GetToken().empty(); }
  std::string GetToken();
  bool SetToken(const std::string& newToken);
  void LogOut();

 private:
  /// The names of the methods that get the results.
  struct Outcome {
    std::string succeeded, failed;
    int refusal;  // the code of a carrier that refuses
    enum { Nothing, LoginCode, Number } brings = Nothing;
  };
  void Ask(const std::string& path, const std::string& body, const Outcome& outcome);
  void HandleAnswer(const engine::WebTransfer& answer, const Outcome& outcome) const;
  void Fail(const Outcome& outcome, int code, const std::string& message) const;

  ZMQDSListenerCallbackConfigData listener;
  std::string clientId;
  std::optional<std::string> token;  // null until the store has told
};

}  // namespace ZM::Account
