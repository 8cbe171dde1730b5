#include "account/steps/ZMAccountFlowStepThirdPartyAccountLogin.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/family/ZMAccountSystemManager.h"

namespace ZM::Account {

using M = ZMAccountMessages;

void ZMAccountFlowStepThirdPartyAccountLogin::Begin(Visit& visit) {
  PickMaker(visit);
  ZMAccountAnalyticsHelper::LogAccountFlowPageshow(Maker().loginPage);
  ZMAccountAnalyticEvents::SendAccountThirdPartyLoginOpenEvent(Maker().openEvent);
  ZMAccountManager::Instance().OnAccountIsSuspended.Add(&visit, [this] { Complete(Status::Suspended); });
  SignInAtMaker(visit, Bind(&visit, [&, this](const std::string& proof) { LogIn(visit, proof); }));
}

void ZMAccountFlowStepThirdPartyAccountLogin::LogIn(Visit& visit, const std::string& proof) {
  if (proof.empty()) return ShowLoginError(visit, M::SomethingWentWrong, "");
  ZMAccountEventMessenger::Instance().OnThirdPartyAccountLoginSuccessful(Maker().id, proof);
  const auto answered = Bind(&visit, [&, this](int code) {
    ZMAccountLogger::Log(Label(), fmt::format("OnLoginRequestComplete: {}", code));
    if (code == ThirdPartyAccountNotBoundToZM) return Report(Status::RequiresZMAccount);  // the proof is still needed
    if (code == Success) return Complete(Status::Completed);
    ShowLoginError(visit, code == FailedToCreateAccount ? M::FailedToCreateAccount : M::SomethingWentWrong,
                   std::to_string(code));
  });
  ZMAccountManager& account = ZMAccountManager::Instance();
  if (ZMAccountSystemManager::IsCarrierAsked()) {
    account.LoginOrSignupMobilePhoneWithLoginCode("", Maker().id, proof, answered);
  } else {
    account.LoginOrSignupMobilePhone("", "", Maker().id, proof, answered);
  }
}

void ZMAccountFlowStepThirdPartyAccountLogin::ShowLoginError(Visit& visit, const char* message,
                                                             const std::string& code) {
  visit.CloseLoading();
  ShowError(visit, M::GetLocalizedMessage(message), code, Bind(this, [this] { Complete(Status::Canceled); }),
            Maker().loginErrorPrefix);
}

void ZMAccountFlowStepThirdPartyAccountLogin::Complete(Status status) {
  ZMAccountEventMessenger::Instance().OnLoginOrSignupFlowCompleted();
  Report(status);
}

}  // namespace ZM::Account
