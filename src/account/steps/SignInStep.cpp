#include "account/steps/SignInStep.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountHelper.h"
#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "account/outside/ZMAccountThirdPartyAccountServicesManager.h"
#include "account/panels/ZMAccountUIGenericPopup.h"
#include "analytics/ZMAnalytics.h"
#include "engine/native/Desktop.h"
#include "framework/legal/ZMPrivacyPolicy.h"

using engine::Desktop;
using Inkleaf::AnalyticsParameters;

namespace ZM::Account {

using M = ZMAccountMessages;

const PageAnswer SignInStep::kAnswers[9] = {
    {ValidationCodeExpired, M::ValidationCodeExpired, "ValidationExpired", "SmsCode"},
    {ValidationCodeIncorrect, M::IncorrectValidationCode, "WrongCode", "SmsCode"},
    {NoInternet, M::NoInternet, "InternetError"},
    {QDS_NoInternet, M::NoInternet, "InternetError"},
    {QDS_TimeOut, M::NoInternet, "OutOfTime"},
    {AccountIsSuspended, M::AccountSuspended, "AccountBanned"},
    {InvalidEmailOrMobileFormat, M::InvalidMobileNumberFormat, "Unknown", "MobileNumber"},
    {ZMAccountAlreadyBound, M::SomethingWentWrong, "AlreadyBound"},  // used if there is no phone maker
    {kAnyOther, M::SomethingWentWrong},
};

namespace {

/// Returns the message with the phone maker's name, if it is about the maker.
std::string TextAbout(int code) {
  const std::string& maker = ZMAccountThirdPartyAccountServicesManager::Instance().LatestLoginData().ProviderId;
  if (code != ZMAccountAlreadyBound || maker.empty()) return {};
  return ZMAccountThirdPartyLocalizationHelper::GetLocalizationWithThirdPartyName(M::ZMAccountAlreadyBound, maker);
}

}  // namespace

void SignInStep::HandleSignInAnswer(Visit& visit, ZMAccountUIPanel& panel, int code) {
  visit.CloseLoading();
  ZMAccountLogger::Log(Label(), fmt::format("The sign-in was answered with {}", code));
  const bool isNewAccount = code == MobileRegisterSuccess;
  if (code != Success && !isNewAccount) return ShowPageError(panel, signInErrors, code, TextAbout(code));
  if (isNewAccount) {
    WelcomeNewAccount(visit);
  } else {
    GoOn(false);
  }
  LogToSensorsData(isNewAccount ? "Account_SignUp_Success" : "Account_Login_Success");
  ZMAccountAnalyticsHelper::LogAccountLoginSignUpSuccess(PanelName(), isNewAccount ? "signup" : "login");
}

void SignInStep::WelcomeNewAccount(Visit& visit) {
  auto& helper = ZMAccountHelper::Instance();
  helper.CurrentKidForEditing = ZMAccountManager::Instance().CurrentKidProfileData();
  if (helper.ShowMicroLoginPage && !LayoutName().empty()) return GoOn(true);
  auto& popup = visit.Get<ZMAccountUIGenericPopup>();
  popup.SetGenericPopupConfig({.Message = M::GetLocalizedMessage(M::SignUpComplete),
                               .ButtonOne = {{.ButtonText = M::GetLocalizedMessage(M::Close),
                                              .OnButtonClick = Bind(this, [this] { GoOn(true); }),
                                              .AutoClose = true}}});
  popup.OnPanelAndroidBackButtonTapped.Add(this, [this] { GoOn(true); });
  ZMAccountManager::Instance().OnAccountIsSuspended.Add(&popup, [&popup] { popup.Close(); });
  popup.Open();
}

void SignInStep::AskToAccept(ZMAccountUIPanel& panel) {
  ShowPageMessage(panel, M::GetLocalizedMessage(M::PleasAcceptToSandPP), "");
  ZMAccountAnalyticsHelper::LogAccountUIError("UnCLickPP", PanelName());
}

void SignInStep::OpenTermsOfService() {
  Desktop::OpenAddress(ZMAccountDataManager::Instance().Data().urlTermsOfService);
}
void SignInStep::OpenPrivacyPolicy() { Desktop::OpenAddress(Base::ZMPrivacyPolicy::GetURL()); }

void SignInStep::Count(const std::string& button, const std::string& accessPoint) const {
  ZMAccountAnalyticsHelper::LogAccountUIButtonClick(button, PageName(), accessPoint);
}

void SignInStep::LogToSensorsData(const std::string& event, AnalyticsParameters parameters) const {
  if (!LayoutName().empty()) parameters.emplace_back("Account_Login_Layout", LayoutName());
  Inkleaf::ZMAnalytics::Instance().SensorsData.LogEvent(event, parameters);
}

}  // namespace ZM::Account
