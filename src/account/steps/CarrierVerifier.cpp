#include "account/steps/CarrierVerifier.h"

#include "account/ZMAccountHelper.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/outside/ZMAccountThirdPartyAccountServicesManager.h"
#include "account/outside/ZMQDS.h"
#include "account/widgets/ZMAccountSMSCodeButton.h"
#include "common/timing/Later.h"

namespace ZM::Account {
namespace {

ZMQDS& Carrier() { return ZMQDS::Instance(); }

}  // namespace

void CarrierVerifier::SendCode(const std::string& number, const std::string& dialCode,
                               ZMAccountAPIValidationCodeType type, Answer answer) {
  const auto count = [answer, accessPoint = ZMAccountCountDown::AccessPointOf(
                                  type, ZMAccountHelper::GetConvertedPhoneNumber(dialCode, number))](
                         int code, const std::string& message) {
    if (code == Success) ZMAccountCountDown::Restart(accessPoint, ZMAccountSMSCodeButton::DefaultCountdownTime);
    answer(code, message);
  };
  Expect(Carrier().OnGetValidationCodeSucceed, Carrier().OnGetValidationCodeFailed, Bind(this, count));
  Carrier().SendValidationCodeRequest(number, dialCode);
}

void CarrierVerifier::SignIn(const MobileSignIn& signIn, Answer answer) {
  ExpectLoginCode(Carrier().OnValidationCodeLoginSucceed, Carrier().OnValidationCodeLoginFailed, answer);
  Carrier().SendValidationCodeLoginRequest(signIn.number, signIn.dialCode, signIn.code);
}

void CarrierVerifier::SignInWithOneTap(Answer answer) {
  ExpectLoginCode(Carrier().OnComAuthLogInSucceed, Carrier().OnComAuthLogInFailed, answer);
  Carrier().SendComAuthLogInRequest();
}

void CarrierVerifier::FetchPhoneInfo(Answer answer) {
  Expect(Carrier().OnGetMaskPhoneInfoSucceed, Carrier().OnGetMaskPhoneInfoFailed, answer);
  Carrier().SendGetMaskPhoneInfoRequest();
}

void CarrierVerifier::Expect(engine::Event<>& succeeded, Failed& failed, const Answer& answer) {
  ExpectFailure(failed, answer);
  succeeded.Add(question.get(), [this, answer] {
    question.reset();
    answer(Success, "");
  });
}

void CarrierVerifier::ExpectLoginCode(SignedIn& succeeded, Failed& failed, const Answer& answer) {
  ExpectFailure(failed, answer);
  succeeded.Add(question.get(),
                [this, answer](const ZMQDSLoginResponse& login) { TradeLoginCode(login.LoginCode, answer); });
}

void CarrierVerifier::ExpectFailure(Failed& failed, const Answer& answer) {
  question = std::make_unique<engine::Owner>();
  const auto fail = [this, answer](int code, const std::string& message) {
    question.reset();
    // The page itself shows how long to wait.
    answer(code, code == SMSCodeLimitReached ? "" : ZMAccountMessages::GetLocalizedMessage(message));
  };
  failed.Add(question.get(), [fail](const ZMQDSErrorResponse& error) { fail(error.ErrorCode, error.ErrorMessage); });
  Base::ZMBaseInvokeHelper::InvokeRealTime(
      Bind(question.get(), [fail] { fail(QDS_TimeOut, ZMQDSErrorMessage::TimeOut); }), kTimeOut);
}

void CarrierVerifier::TradeLoginCode(const std::string& loginCode, const Answer& answer) {
  question.reset();
  const auto& maker = ZMAccountThirdPartyAccountServicesManager::Instance().LatestLoginData();
  ZMAccountManager::Instance().LoginOrSignupMobilePhoneWithLoginCode(
      loginCode, maker.ProviderId, maker.ProviderLoginData, Bind(this, [answer](int code) { answer(code, ""); }));
}

}  // namespace ZM::Account
