#include "account/steps/MobileVerifier.h"

#include "account/ZMAccountHelper.h"
#include "account/family/ZMAccountManager.h"
#include "account/family/ZMAccountSystemManager.h"
#include "account/outside/ZMAccountThirdPartyAccountServicesManager.h"
#include "account/steps/CarrierVerifier.h"
#include "account/widgets/ZMAccountSMSCodeButton.h"

namespace ZM::Account {
namespace {

class BackendVerifier : public MobileVerifier {
 public:
  void SendCode(const std::string& number, const std::string& dialCode, ZMAccountAPIValidationCodeType type,
                Answer answer) override {
    SendValidationCode(ZMAccountHelper::GetConvertedPhoneNumber(dialCode, number), type, Plain(answer));
  }
  void SignIn(const MobileSignIn& signIn, Answer answer) override {
    const std::string number = ZMAccountHelper::GetConvertedPhoneNumber(signIn.dialCode, signIn.number);
    if (!signIn.mayCreateAccount) return manager.LoginMobileNumber(number, signIn.code, Plain(answer));
    const auto& maker = ZMAccountThirdPartyAccountServicesManager::Instance().LatestLoginData();
    manager.LoginOrSignupMobilePhone(number, signIn.code, maker.ProviderId, maker.ProviderLoginData, Plain(answer));
  }

 private:
  ZMAccountManager::Answer Plain(const Answer& answer) {
    return Bind(this, [answer](int code) { answer(code, ""); });
  }

  ZMAccountManager& manager = ZMAccountManager::Instance();
};

}  // namespace

void SendValidationCode(const std::string& mobileNumber, ZMAccountAPIValidationCodeType type,
                        engine::Callback<int> answer) {
  ZMAccountManager& manager = ZMAccountManager::Instance();
  const auto count = [&manager, accessPoint = ZMAccountCountDown::AccessPointOf(type, mobileNumber), answer](int code) {
    constexpr int kMinute = ZMAccountSMSCodeButton::DefaultCountdownTime;
    const int wait = code == SMSCodeLimitReached ? manager.SecondsToWait() : 0;
    const bool wasSentBefore = wait > 0 && wait <= kMinute;  // by a request whose answer was lost, or in another run
    if (code == Success || wasSentBefore) ZMAccountCountDown::Restart(accessPoint, wasSentBefore ? wait : kMinute);
    answer(wasSentBefore ? Success : code);
  };
  manager.SendValidationCode(mobileNumber, type, Bind(&manager, count));
}

std::unique_ptr<MobileVerifier> MobileVerifier::Make() {
  if (ZMAccountSystemManager::IsCarrierAsked()) return std::make_unique<CarrierVerifier>();
  return std::make_unique<BackendVerifier>();
}

}  // namespace ZM::Account
