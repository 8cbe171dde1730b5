#include "account/outside/ZMQDS.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountLogger.h"
#include "account/outside/ZMQDSListener.h"
#include "engine/fields/RecordText.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/legal/ZMPrivacyPolicy.h"
#include "framework/testmode/ZMBaseTestMode.h"

using engine::RunPlatform;

namespace ZM::Account {
namespace {

constexpr const char* kTag = "ZMQDS";
constexpr std::string_view kTokenPrefix = "Ruvo ";

ZMQDSErrorResponse InOurWords(ZMQDSErrorResponse error) {
  error.ErrorMessage = ZMQDSOneClickLoginHelper::GetOneClickLoginErrorMessage(error.ErrorCode);
  return error;
}

std::string Configuration() {
  return engine::WriteRecord(ZMQDSInitializeConfigData{
      .ClientId = Base::ZMBase::Instance().RuntimeCoreData().accountInformationData.qdsClientId,
      .EnableTestMode = Base::ZMBaseTestMode::Instance().TierType() == Base::ZMBaseTestModeTierType::Staging,
      .PrivacyPolicy = Base::ZMPrivacyPolicy::GetURL(),
      .TermsOfService = Base::ZMPrivacyPolicyDataHelper::TermsLinkURL()});
}

}  // namespace

std::string ZMQDSOneClickLoginHelper::GetOneClickLoginErrorMessage(int errorCode) {
  using Code = ZMQDSErrorCode;
  using Message = ZMQDSErrorMessage;
  if (errorCode == Code::OneClickLogin_NoPermission) return Message::CheckPermission;
  const bool isTimeOut =
      errorCode == Code::OneClickLogin_CheckEnvironmentTimeOut || errorCode == Code::OneClickLogin_AliAPITimeOut;
  return isTimeOut ? Message::TimeOut : Message::RequestFailed;
}

bool ZMQDSOneClickLoginHelper::IsErrorCodeAllowedOneClickLogin(int errorCode) {
  return errorCode == ZMQDSErrorCode::OneClickLogin_InitializationFailed ||
         GetOneClickLoginErrorMessage(errorCode) != ZMQDSErrorMessage::RequestFailed;
}

ZMQDS& ZMQDS::Instance() { return engine::World::Get().Part<ZMQDS>(); }

void ZMQDS::InitializeQDSWrapper() {
  if (std::exchange(isInitialized, true)) return;
  const RunPlatform platform = engine::Application::Platform();
  if (platform == RunPlatform::Other) {
    return ZMAccountLogger::LogError(kTag, "This Platform(Other) is not using QDS SDK.");
  }
  engine::SceneObject& object = engine::SceneObject::Make(ZMQDSListenerCallbackConfigData().ListenerNameKey);
  engine::World::Get().scenes.Keep(object);
  Listen(object.Add<ZMQDSListener>());
  if (platform == RunPlatform::IOS) return;  // has no such SDK
  sdk = engine::NativeObject::Class(platform == RunPlatform::Editor ? "ZMQDSWrapperEditor"
                                                                    : "com.zumoko.qds.ZMQDSSDKHelper");
  sdk->Call("Initialize", engine::WriteRecord(ZMQDSListenerCallbackConfigData()), Configuration());
}

void ZMQDS::Listen(ZMQDSListener& listener) {
  const auto pass = [this](auto& from, const auto& to) {
    from.Add(this, [&to](const auto&... reply) { to(reply...); });
  };
  pass(listener.OnGetValidationCodeSucceed, OnGetValidationCodeSucceed);
  pass(listener.OnGetValidationCodeFailed, OnGetValidationCodeFailed);
  pass(listener.OnValidationCodeLoginSucceed, OnValidationCodeLoginSucceed);
  pass(listener.OnValidationCodeLoginFailed, OnValidationCodeLoginFailed);
  pass(listener.OnComAuthLogInSucceed, OnComAuthLogInSucceed);
  listener.OnComAuthLogInFailed.Add(this, [this](const ZMQDSErrorResponse& error) {
    ZMAccountAnalyticsHelper::LogAccountUIError(error.ErrorMessage, "OneClick", error.ErrorCode);
    OnComAuthLogInFailed(InOurWords(error));
  });
  listener.OnGetMaskPhoneInfoSucceed.Add(this, [this](const ZMQDSMaskPhoneInfo& info) {
    MaskPhoneInfo = info;
    IsOneClickLoginEligible = true;
    FetchOneClickLoginPhoneInfoErrorCode = 0;
    FetchOneClickLoginPhoneInfoErrorMessage.clear();
    OnGetMaskPhoneInfoSucceed();
    OnOneClickLoginEligibilityChecked();
  });
  listener.OnGetMaskPhoneInfoFailed.Add(this, [this](const ZMQDSErrorResponse& error) {
    MaskPhoneInfo.reset();
    IsOneClickLoginEligible = false;
    FetchOneClickLoginPhoneInfoErrorCode = error.ErrorCode;
    FetchOneClickLoginPhoneInfoErrorMessage = error.ErrorMessage;
    OnGetMaskPhoneInfoFailed(InOurWords(error));
    OnOneClickLoginEligibilityChecked();
  });
  listener.OnOneClickLoginInitialized.Add(this, [this] {
    IsOneClickLoginInitialized = true;
    OnOneClickLoginInitialized();
  });
}

void ZMQDS::SendValidationCodeRequest(const std::string& phoneNumber, const std::string& regionCode) {
  if (sdk) sdk->Call("SendValidationCodeRequest", phoneNumber, regionCode);
}

void ZMQDS::SendValidationCodeLoginRequest(const std::string& phoneNumber, const std::string& regionCode,
                                           const std::string& smsCode) {
  LogOut();
  if (sdk) sdk->Call("SendValidationCodeLoginRequest", phoneNumber, regionCode, smsCode);
}

void ZMQDS::SendGetMaskPhoneInfoRequest() {
  if (HasOneClickLoginPhoneInfo()) return OnGetMaskPhoneInfoSucceed();
  if (sdk) sdk->Call("SendGetMaskPhoneInfoRequest");
}

void ZMQDS::SendComAuthLogInRequest() {
  if (sdk) sdk->Call("SendComAuthLogInRequest");
}

bool ZMQDS::IsUserLoggedIn() const { return sdk && sdk->Call<bool>("IsUserLoggedIn"); }

std::string ZMQDS::GetToken() const {
  return sdk ? std::string(kTokenPrefix) + sdk->Call<std::string>("GetToken") : std::string();
}

bool ZMQDS::SetToken(const std::string& newToken) {
  if (!sdk) return false;
  const bool isPrefixed = newToken.starts_with(kTokenPrefix);
  const bool isAccepted = sdk->Call<bool>("SetToken", isPrefixed ? newToken.substr(kTokenPrefix.size()) : newToken);
  ZMAccountLogger::Log(kTag, isAccepted ? "the SDK has taken the token" : "the SDK has refused the token");
  return isAccepted;
}

void ZMQDS::LogOut() {
  if (!sdk) return;
  ZMAccountLogger::Log(kTag, "qds user logged out");
  sdk->Call("LogOut");
  IsAllowedToFetchOneClickLoginPhoneInfo = true;
}

}  // namespace ZM::Account

ENGINE_RECORD(ZM::Account::ZMQDSInitializeConfigData)
ENGINE_RECORD(ZM::Account::ZMQDSListenerCallbackConfigData)
ENGINE_RECORD(ZM::Account::ZMQDSErrorResponse)
ENGINE_RECORD(ZM::Account::ZMQDSLoginResponse)
ENGINE_RECORD(ZM::Account::ZMQDSMaskPhoneInfo)
