#pragma once

#include "account/outside/ZMQDSRecords.h"
#include "engine/native/NativeStandIn.h"

namespace ZM::Account {

/// Simulates the carrier's SDK in an editor, where there is no phone. It returns a made-up number if a SIM card is
/// simulated, and every sign-in fails.
class ZMQDSEditorSimulator : public engine::NativeStandIn {
 public:
  ZMQDSEditorSimulator();
  static void ToggleValidSimCardStatus(bool isValid);

 private:
  void Initialize(const std::string& listenerConfiguration, const std::string&);
  void SendGetMaskPhoneInfoRequest() const;
  void SendComAuthLogInRequest() const;
  void Fail(const std::string& method, int code) const;

  // Only logged.
  static void Ignore(const std::string& operation);
  void SendValidationCodeRequest(const std::string&, const std::string&) { Ignore("SendValidationCodeRequest"); }
  void SendValidationCodeLoginRequest(const std::string&, const std::string&, const std::string&) {
    Ignore("SendValidationCodeLoginRequest");
  }
  void LogOut() { Ignore("LogOut"); }
  bool IsUserLoggedIn() { return true; }
  std::string GetToken() {
    Ignore("GetToken");
    return {};
  }
  bool SetToken(const std::string&) {
    Ignore("SetToken");
    return false;
  }

  ZMQDSListenerCallbackConfigData listener;
};

}  // namespace ZM::Account
