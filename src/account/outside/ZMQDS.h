#pragma once

#include "account/outside/ZMQDSRecords.h"
#include "engine/base/Event.h"
#include "engine/native/NativeObject.h"

#include <optional>

namespace ZM::Account {

class ZMQDSListener;

/// Signs in through the mobile carrier: with a code sent to a number, or with one tap, since the carrier knows the SIM
/// card. Both return a login code, with which the account's backend signs the family in. The carrier's native SDK may
/// answer late or never. Before InitializeQDSWrapper, no requests are sent and nobody is signed in.
class ZMQDS : public engine::Owner {
 public:
  static ZMQDS& Instance();

  engine::Event<> OnGetValidationCodeSucceed;
  engine::Event<const ZMQDSErrorResponse&> OnGetValidationCodeFailed;
  engine::Event<const ZMQDSLoginResponse&> OnValidationCodeLoginSucceed;
  engine::Event<const ZMQDSErrorResponse&> OnValidationCodeLoginFailed;
  engine::Event<> OnGetMaskPhoneInfoSucceed;
  engine::Event<const ZMQDSErrorResponse&> OnGetMaskPhoneInfoFailed;
  engine::Event<const ZMQDSLoginResponse&> OnComAuthLogInSucceed;
  engine::Event<const ZMQDSErrorResponse&> OnComAuthLogInFailed;
  engine::Event<> OnOneClickLoginInitialized, OnOneClickLoginEligibilityChecked;

  // The carrier's information about this phone.
  std::optional<ZMQDSMaskPhoneInfo> MaskPhoneInfo;
  bool HasOneClickLoginPhoneInfo() const { return MaskPhoneInfo.has_value(); }
  bool IsOneClickLoginEligible = false;
  bool IsOneClickLoginInitialized = false;
  int FetchOneClickLoginPhoneInfoErrorCode = 0;
  std::string FetchOneClickLoginPhoneInfoErrorMessage;  // in the SDK's own words
  bool IsAllowedToFetchOneClickLoginPhoneInfo = true;   // for the account's flow, which asks once between log-outs

  void InitializeQDSWrapper();
  void SendValidationCodeRequest(const std::string& phoneNumber, const std::string& regionCode);
  /// Signs the previous user out first.
  void SendValidationCodeLoginRequest(const std::string& phoneNumber, const std::string& regionCode,
                                      const std::string& smsCode);
  /// Calls back at once if the number is already known.
  void SendGetMaskPhoneInfoRequest();
  void SendComAuthLogInRequest();

  // The SDK keeps a token of its own; here it begins with "Ruvo ".
  bool IsUserLoggedIn() const;
  std::string GetToken() const;
  bool SetToken(const std::string& newToken);  // returns whether the SDK has accepted it
  void LogOut();
  void ClearToken() { LogOut(); }

 private:
  void Listen(ZMQDSListener& listener);

  bool isInitialized = false;
  std::optional<engine::NativeObject> sdk;
};

}  // namespace ZM::Account
