#include "account/steps/ZMAccountFlowStepMobileSignInOversea.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/panels/ZMAccountUIPanelMobileSignInOversea.h"

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

constexpr PageAnswer kSignInAnswers[] = {
    {AccountIsSuspended, M::AccountSuspended, "AccountBanned"},
    {NoInternet, M::NoInternet, "InternetError"},
    {AccountDoesNotExist, M::MobileNumberDoesNotExist, "NummPhoneNumber", "MobileNumber"},
    {ValidationCodeIncorrect, M::IncorrectValidationCode, "WrongCode", "SmsCode"},
    {ValidationCodeExpired, M::ValidationCodeExpired, "ValidationExpired", "SmsCode"},
    {kAnyOther, M::SomethingWentWrong},
};

}  // namespace

ZMAccountFlowStepMobileSignInOversea::ZMAccountFlowStepMobileSignInOversea()
    : MobileNumberStep("Mobile", kSignInAnswers) {}

void ZMAccountFlowStepMobileSignInOversea::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = visit.Get<ZMAccountUIPanelMobileSignInOversea>();
  Wire(visit, page);
  page.OnBtnForgetPasswordClick.Add(&visit, [this] {
    Count("ForgetPassword");
    Report(Status::ForgotPassword);
  });
  page.OnBtnEmailLoginClick.Add(&visit, [this] { Report(Status::EmailLogin); });
  page.Open();
  ZMAccountAnalyticsHelper::LogAccountFlowPageshow(PageName());
}

PageErrors ZMAccountFlowStepMobileSignInOversea::CarrierErrors(bool isSignIn) const {
  if (!isSignIn) return MobileNumberStep::CarrierErrors(false);
  return {.panelName = nullptr,
          .errorEvent = "ZMAccount_Mobile_TryToLogInSignUpError",
          .codePrefix = ZMAccountErrorPrefixes::BackendError};
}

void ZMAccountFlowStepMobileSignInOversea::CheckAccount(Visit& visit, ZMAccountUIPanel& page, const std::string& number,
                                                        engine::Callback<> exists) {
  ZMAccountManager::Instance().CheckIfAccountExist(number, Bind(&visit, [&, this, exists](int code, bool isThere) {
                                                     if (code == Success && isThere) return exists();
                                                     visit.CloseLoading();
                                                     if (code != Success) return ShowCodeError(page, code);
                                                     ShowPageMessage(
                                                         page, M::GetLocalizedMessage(M::MobileNumberDoesNotExist), "");
                                                     page.Blame("MobileNumber");
                                                   }));
}

void ZMAccountFlowStepMobileSignInOversea::RequestCode(Visit& visit, ZmAccountUIPanelMobileSignInBase& page,
                                                       const std::string& number, const std::string& dialCode) {
  CheckAccount(visit, page, number, Bind(&visit, [&, this, number, dialCode] {
                 dynamic_cast<ZMAccountUIPanelMobileSignInOversea&>(page).StartRetryCountdown();
                 SendCode(visit, page, number, dialCode, ZMAccountAPIValidationCodeType::Login);
               }));
}

void ZMAccountFlowStepMobileSignInOversea::SignIn(Visit& visit, ZmAccountUIPanelMobileSignInBase& page,
                                                  const MobileSignIn& signIn) {
  visit.ShowLoading();
  page.ClearSMSCodeText();
  MobileSignIn existing = signIn;
  existing.mayCreateAccount = false;
  CheckAccount(visit, page, signIn.number,
               Bind(&visit, [&, this, existing] { MobileNumberStep::SignIn(visit, page, existing); }));
}

}  // namespace ZM::Account
