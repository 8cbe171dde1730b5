#pragma once

#include "engine/fields/Describe.h"

#include <string>

// The JSON records exchanged with the carrier's SDK.

namespace ZM::Account {

struct ZMQDSInitializeConfigData {
  std::string ClientId;
  bool EnableTestMode = false;
  std::string PrivacyPolicy, TermsOfService;  // addresses
};
ENGINE_DESCRIBE(ZMQDSInitializeConfigData, (), (ClientId, EnableTestMode, PrivacyPolicy, TermsOfService))

/// The object that gets the SDK's answers, and the method for each of them.
struct ZMQDSListenerCallbackConfigData {
  std::string ListenerNameKey = "ZMQDSListener";
  std::string GetValidationCodeFailedCallbackKey = "OnFailedToGetValidationCode";
  std::string GetValidationCodeSucceedCallbackKey = "OnSucceedToGetValidationCode";
  std::string LoginWithValidationCodeFailedCallbackKey = "OnFailedToLoginWithValidationCode";
  std::string LoginWithValidationCodeSucceedCallbackKey = "OnSucceedToLoginWithValidationCode";
  std::string GetMaskPhoneInfoFailedCallbackKey = "OnFailedToGetMaskPhoneInfo";
  std::string GetMaskPhoneInfoSucceedCallbackKey = "OnSucceedToGetMaskPhoneInfo";
  std::string ComAuthLogInFailedCallbackKey = "OnFailedToComAuthLogIn";
  std::string ComAuthLogInSucceedCallbackKey = "OnSucceedToComAuthLogIn";
  std::string OneClickLoginInitializedCallbackKey = "OnInitializedOneClickLogin";
};
ENGINE_DESCRIBE(ZMQDSListenerCallbackConfigData, (),
                (ListenerNameKey, GetValidationCodeFailedCallbackKey, GetValidationCodeSucceedCallbackKey,
                 LoginWithValidationCodeFailedCallbackKey, LoginWithValidationCodeSucceedCallbackKey,
                 GetMaskPhoneInfoFailedCallbackKey, GetMaskPhoneInfoSucceedCallbackKey, ComAuthLogInFailedCallbackKey,
                 ComAuthLogInSucceedCallbackKey, OneClickLoginInitializedCallbackKey))

struct ZMQDSErrorResponse {
  bool IsBusinessError = false;
  int ErrorCode = 0;
  std::string ErrorMessage;
};
ENGINE_DESCRIBE(ZMQDSErrorResponse, (), (IsBusinessError, ErrorCode, ErrorMessage))

struct ZMQDSLoginResponse {
  std::string NoticeMessage;
  int NoticeCode = 0;
  std::string LoginCode;  // good for one sign-in at the account's backend; never logged
};
ENGINE_DESCRIBE(ZMQDSLoginResponse, (), (NoticeMessage, NoticeCode, LoginCode))

/// The number of the phone's SIM card, masked, and its carrier.
struct ZMQDSMaskPhoneInfo {
  std::string Number;
  std::string OperatorId;
  std::string PrivacyName, PrivacyUrl;  // the carrier's own terms
};
ENGINE_DESCRIBE(ZMQDSMaskPhoneInfo, (), (Number, OperatorId, PrivacyName, PrivacyUrl))

struct ZMQDSErrorCode {
  static constexpr int OneClickLogin_InitializationFailed = 20010, OneClickLogin_NoPermission = 20011,
                       OneClickLogin_CheckEnvironmentTimeOut = 20012, OneClickLogin_AliAPITimeOut = 600015,
                       OneClickLogin_NoSimCard = 600007;
};
/// Keys of the module's language files, like all texts on the pages.
struct ZMQDSErrorMessage {
  static constexpr const char *RequestFailed = "请求失败，请重试或使用其他登录方式",
                              *CheckPermission = "登录失败，请前往设置，打开电话权限后再尝试",
                              *TimeOut = "请求超时，请重试或使用其他登录方式";
};
struct ZMQDSOneClickLoginHelper {
  static std::string GetOneClickLoginErrorMessage(int errorCode);
  /// Whether signing in with one tap may still work later.
  static bool IsErrorCodeAllowedOneClickLogin(int errorCode);
};

}  // namespace ZM::Account
