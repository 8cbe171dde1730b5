#include "account/desk/NativeCarrier.h"

#include "account/ZMAccountMessages.h"
#include "account/desk/DeskRequest.h"
#include "account/desk/OutsideWorld.h"
#include "account/family/AccountCodes.h"
#include "common/text/BackendAnswer.h"
#include "engine/fields/RecordText.h"
#include "engine/native/Credentials.h"

#include <map>

using engine::WebTransfer;

namespace ZM::Account {
namespace {

constexpr const char* kTokenKey = "ZMQDSToken";

struct NumberMessage {
  std::string phoneNumber, regionCode, clientId, code;
};
ENGINE_DESCRIBE(NumberMessage, (), (phoneNumber, regionCode, clientId, code))

struct CarrierAnswer {
  int code = Inkleaf::kBrokenAnswer;
  std::string loginCode;
  std::string Number;  // of the SIM card
};
ENGINE_DESCRIBE(CarrierAnswer, (), (code, loginCode, Number))

std::string MessageFor(int code) {
  using M = ZMAccountMessages;
  static const std::map<int, const char*> kMessages = {
      {ValidationCodeExpired, M::ValidationCodeExpired},
      {ValidationCodeIncorrect, M::IncorrectValidationCode},
      {InvalidEmailOrMobileFormat, M::InvalidMobileNumberFormat},
      {QDS_NoInternet, M::NoInternet},
  };
  const auto found = kMessages.find(code);
  return found == kMessages.end() ? M::SomethingWentWrong : found->second;
}

}  // namespace

NativeCarrier::NativeCarrier() {
  Offer("Initialize", &NativeCarrier::Initialize);
  Offer("SendValidationCodeRequest", &NativeCarrier::SendValidationCodeRequest);
  Offer("SendValidationCodeLoginRequest", &NativeCarrier::SendValidationCodeLoginRequest);
  Offer("SendGetMaskPhoneInfoRequest", &NativeCarrier::SendGetMaskPhoneInfoRequest);
  Offer("SendComAuthLogInRequest", &NativeCarrier::SendComAuthLogInRequest);
  Offer("IsUserLoggedIn", &NativeCarrier::IsUserLoggedIn);
  Offer("GetToken", &NativeCarrier::GetToken);
  Offer("SetToken", &NativeCarrier::SetToken);
  Offer("LogOut", &NativeCarrier::LogOut);
}

void NativeCarrier::Initialize(const std::string& listenerConfiguration, const std::string& configuration) {
  ZMQDSInitializeConfigData settings;
  engine::ReadRecord(listener, listenerConfiguration);
  engine::ReadRecord(settings, configuration);
  clientId = settings.ClientId;
  if (OutsideWorld::Instance().carrier == OutsideWorld::Behaviour::Silent) return;
  Send(listener.ListenerNameKey, listener.OneClickLoginInitializedCallbackKey, "");
}

void NativeCarrier::SendValidationCodeRequest(const std::string& phoneNumber, const std::string& regionCode) {
  Ask("code", engine::WriteRecord(NumberMessage{phoneNumber, regionCode}),
      {listener.GetValidationCodeSucceedCallbackKey, listener.GetValidationCodeFailedCallbackKey, SendSMSCodeFailed});
}

void NativeCarrier::SendValidationCodeLoginRequest(const std::string& phoneNumber, const std::string& regionCode,
                                                   const std::string& smsCode) {
  Ask("login", engine::WriteRecord(NumberMessage{phoneNumber, regionCode, clientId, smsCode}),
      {listener.LoginWithValidationCodeSucceedCallbackKey, listener.LoginWithValidationCodeFailedCallbackKey,
       SendSMSCodeFailed, Outcome::LoginCode});
}

void NativeCarrier::SendGetMaskPhoneInfoRequest() {
  Ask("sim", "",
      {listener.GetMaskPhoneInfoSucceedCallbackKey, listener.GetMaskPhoneInfoFailedCallbackKey,
       ZMQDSErrorCode::OneClickLogin_NoSimCard, Outcome::Number});
}

void NativeCarrier::SendComAuthLogInRequest() {
  Ask("one-click", engine::WriteRecord(NumberMessage{.clientId = clientId}),
      {listener.ComAuthLogInSucceedCallbackKey, listener.ComAuthLogInFailedCallbackKey,
       ZMQDSErrorCode::OneClickLogin_NoSimCard, Outcome::LoginCode});
}

void NativeCarrier::Ask(const std::string& path, const std::string& body, const Outcome& outcome) {
  using enum OutsideWorld::Behaviour;
  const auto behaviour = OutsideWorld::Instance().carrier;
  if (behaviour == Silent) return;
  if (behaviour == Refuses || !OutsideWorld::IsThere()) {
    return Fail(outcome, outcome.refusal, ZMQDSErrorMessage::RequestFailed);
  }
  AskOutside("carrier/" + path, body,
             Bind(this, [this, outcome](const WebTransfer& answer) { HandleAnswer(answer, outcome); }));
}

void NativeCarrier::HandleAnswer(const WebTransfer& answer, const Outcome& outcome) const {
  if (!answer.Error().empty()) return Fail(outcome, QDS_NoInternet, MessageFor(QDS_NoInternet));
  const auto read = Inkleaf::ReadAnswer<CarrierAnswer>(answer.Text(), [&outcome](const CarrierAnswer& one) {
    return outcome.brings == Outcome::Nothing ||
           !(outcome.brings == Outcome::Number ? one.Number : one.loginCode).empty();
  });
  const int code = read.code == Inkleaf::kBrokenAnswer ? static_cast<int>(QDS_NoInternet) : read.code;
  if (code != Success) return Fail(outcome, code, MessageFor(code));
  const bool isSignIn = !read.loginCode.empty();  // the other answers are passed on unchanged
  Send(listener.ListenerNameKey, outcome.succeeded,
       isSignIn ? engine::WriteRecord(ZMQDSLoginResponse{.LoginCode = read.loginCode}) : std::string(answer.Text()));
}

void NativeCarrier::Fail(const Outcome& outcome, int code, const std::string& message) const {
  Send(listener.ListenerNameKey, outcome.failed,
       engine::WriteRecord(ZMQDSErrorResponse{.IsBusinessError = true, .ErrorCode = code, .ErrorMessage = message}));
}

std::string NativeCarrier::GetToken() {
  if (!token) token = engine::Credentials::Get(kTokenKey);
  return token.value_or("");
}
bool NativeCarrier::SetToken(const std::string& newToken) {
  if (newToken.empty() || !engine::Credentials::Set(kTokenKey, newToken)) return false;
  token = newToken;
  return true;
}
void NativeCarrier::LogOut() {
  token.emplace();
  engine::Credentials::Delete(kTokenKey);
}

}  // namespace ZM::Account

ENGINE_RECORD(ZM::Account::NumberMessage)
