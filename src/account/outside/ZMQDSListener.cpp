#include "account/outside/ZMQDSListener.h"

#include "account/ZMAccountLogger.h"
#include "engine/fields/Records.h"

namespace ZM::Account {
namespace {

/// Logs only the name of the reply, which may contain a number or a login code. Missing fields stay empty.
template <class Reply>
void Pass(std::string_view name, const std::string& json, const engine::Event<const Reply&>& to) {
  ZMAccountLogger::Log("ZMQDSListener", std::string(name));
  Reply reply;
  engine::ReadRecord(reply, json);
  to(reply);
}
void Pass(std::string_view name, const engine::Event<>& to) {
  ZMAccountLogger::Log("ZMQDSListener", std::string(name));
  to();
}

}  // namespace

void ZMQDSListener::OnFailedToGetValidationCode(const std::string& json) {
  Pass("OnFailedToGetValidationCode", json, OnGetValidationCodeFailed);
}
void ZMQDSListener::OnSucceedToGetValidationCode(const std::string&) {
  Pass("OnSucceedToGetValidationCode", OnGetValidationCodeSucceed);
}
void ZMQDSListener::OnFailedToLoginWithValidationCode(const std::string& json) {
  Pass("OnFailedToLoginWithValidationCode", json, OnValidationCodeLoginFailed);
}
void ZMQDSListener::OnSucceedToLoginWithValidationCode(const std::string& json) {
  Pass("OnSucceedToLoginWithValidationCode", json, OnValidationCodeLoginSucceed);
}
void ZMQDSListener::OnFailedToGetMaskPhoneInfo(const std::string& json) {
  Pass("OnFailedToGetMaskPhoneInfo", json, OnGetMaskPhoneInfoFailed);
}
void ZMQDSListener::OnSucceedToGetMaskPhoneInfo(const std::string& json) {
  Pass("OnSucceedToGetMaskPhoneInfo", json, OnGetMaskPhoneInfoSucceed);
}
void ZMQDSListener::OnFailedToComAuthLogIn(const std::string& json) {
  Pass("OnFailedToComAuthLogIn", json, OnComAuthLogInFailed);
}
void ZMQDSListener::OnSucceedToComAuthLogIn(const std::string& json) {
  Pass("OnSucceedToComAuthLogIn", json, OnComAuthLogInSucceed);
}
void ZMQDSListener::OnInitializedOneClickLogin(const std::string&) {
  Pass("OnInitializedOneClickLogin", OnOneClickLoginInitialized);
}

}  // namespace ZM::Account
