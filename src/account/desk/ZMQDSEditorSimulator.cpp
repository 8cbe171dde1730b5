#include "account/desk/ZMQDSEditorSimulator.h"

#include "account/ZMAccountLogger.h"
#include "engine/fields/Records.h"
#include "engine/files/Preferences.h"

namespace ZM::Account {
namespace {

constexpr const char* kSimCardStatus = "SimCardStatus";

}  // namespace

ZMQDSEditorSimulator::ZMQDSEditorSimulator() {
  using Self = ZMQDSEditorSimulator;
  Offer("Initialize", &Self::Initialize);
  Offer("SendGetMaskPhoneInfoRequest", &Self::SendGetMaskPhoneInfoRequest);
  Offer("SendComAuthLogInRequest", &Self::SendComAuthLogInRequest);
  Offer("IsUserLoggedIn", &Self::IsUserLoggedIn);
  Offer("SendValidationCodeRequest", &Self::SendValidationCodeRequest);
  Offer("SendValidationCodeLoginRequest", &Self::SendValidationCodeLoginRequest);
  Offer("GetToken", &Self::GetToken);
  Offer("SetToken", &Self::SetToken);
  Offer("LogOut", &Self::LogOut);
}

void ZMQDSEditorSimulator::ToggleValidSimCardStatus(bool isValid) {
  engine::Preferences::SetInteger(kSimCardStatus, isValid);
}

void ZMQDSEditorSimulator::Initialize(const std::string& listenerConfiguration, const std::string&) {
  engine::ReadRecord(listener, listenerConfiguration);
  Send(listener.ListenerNameKey, listener.OneClickLoginInitializedCallbackKey, "");
}

void ZMQDSEditorSimulator::SendGetMaskPhoneInfoRequest() const {
  if (!engine::Preferences::Integer(kSimCardStatus)) {
    return Fail(listener.GetMaskPhoneInfoFailedCallbackKey, ZMQDSErrorCode::OneClickLogin_NoSimCard);
  }
  const ZMQDSMaskPhoneInfo card{.Number = "18888888888", .PrivacyName = "中国移动政策"};
  Send(listener.ListenerNameKey, listener.GetMaskPhoneInfoSucceedCallbackKey, engine::WriteRecord(card));
}

void ZMQDSEditorSimulator::SendComAuthLogInRequest() const {
  Fail(listener.ComAuthLogInFailedCallbackKey, ZMQDSErrorCode::OneClickLogin_InitializationFailed);
}

void ZMQDSEditorSimulator::Fail(const std::string& method, int code) const {
  const ZMQDSErrorResponse error{true, code, ZMQDSErrorMessage::RequestFailed};
  Send(listener.ListenerNameKey, method, engine::WriteRecord(error));
}

void ZMQDSEditorSimulator::Ignore(const std::string& operation) {
  ZMAccountLogger::Log("ZMQDSWrapperEditor", "not using " + operation + " on Editor");
}

}  // namespace ZM::Account
