#include "account/steps/ZMAccountFlowStepLoginWithEmail.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountHelper.h"
#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/PageAnswers.h"
#include "account/panels/ZMAccountUIPanelSignInEmail.h"
#include "account/steps/StepPopup.h"
#include "analytics/ZMAnalytics.h"

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

constexpr const char* kPanelName = "Login";
constexpr PageAnswer kAnswers[] = {
    {PasswordIncorrect, M::PasswordIncorrect, "WrongPassword", "Password"},
    {AccountDoesNotExist, M::EmailDoesNotExist, "WrongEmail", "Email"},
    {InvalidEmailOrMobileFormat, M::InvalidEmailFormat, "WrongEmail", "Email"},
    {UserIsNotActive, M::VerifyEmailToLogin, "EmailNotVerified"},
    {NoInternet, M::NoInternet, "InternetError"},
    {kAnyOther, M::SomethingWentWrong},
};

void LogEvent(const char* button) {
  ZMAccountAnalyticsHelper::LogAccountUIButtonClick(button, kPanelName,
                                                    ZMAccountHelper::Instance().LoginStartPointFrom);
}

}  // namespace

void ZMAccountFlowStepLoginWithEmail::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = visit.Get<ZMAccountUIPanelSignInEmail>();
  ShowOtherWays(page);
  page.OnBtnCloseClicked.Add(&visit, [this] {
    LogEvent("HomeButton");
    Report(Status::BtnCloseClicked);
  });
  page.OnBtnLoginClicked.Add(&visit, [&, this](const std::string& email, const std::string& password) {
    visit.ShowLoading();
    ZMAccountManager::Instance().LoginWithEmail(email, password,
                                                Bind(&visit, [&, this](int code) { HandleAnswer(visit, page, code); }));
    LogEvent("EmailLogin");
  });
  page.OnBtnCreateAccountClicked.Add(&visit, [this] {
    ZMAccountHelper::Instance().SignUpStartPointFrom = "LoginPage";
    LogEvent("CreateEmailButton");
    Report(Status::BtnCreateAccountClicked);
  });
  page.OnBtnForgotPasswordClicked.Add(&visit, [this] {
    LogEvent("ForgetPassword");
    Report(Status::BtnForgotPasswordClicked);
  });
  page.OnBtnPhoneNumberLoginClicked.Add(&visit, [this] {
    LogEvent("Phone_LoginSignUp");
    Report(Status::LoginWithMobileNumber);
  });
  page.OnEndEditEmail.Add(&visit, [] { LogEvent("InputEmail"); });
  page.OnEndEditPassword.Add(&visit, [] { LogEvent("InputPassword"); });
  ZMAccountManager::Instance().OnAccountIsSuspended.Add(&visit, [&visit] { visit.CloseLoading(); });
  page.Share("Email", ZMAccountHelper::Instance().EmailInForms);
  page.Open();
  ZMAccountAnalyticsHelper::LogAccountFlowPageshow(kPanelName);
}

void ZMAccountFlowStepLoginWithEmail::ShowOtherWays(ZMAccountUIPanelSignInEmail& page) {
  const ZMAccountUIConfig& config = ZMAccountDataManager::Instance().Data().uiConfig;
  if (config.emailOverseaButtonEnabled) page.SetupUIBaseOnBackendData(config.emailOverseaButtonText);
  if (ZMAccountDataManager::Instance().AccountFlowType() != ZMAccountData::PhoneNumber) return;
  page.SetCreateAccountText(M::GetLocalizedMessage(M::CreateEmailAccount));
  if (config.emailOverseaButtonEnabled) page.HideHomeButton();  // the page for the mobile number has that button
}

void ZMAccountFlowStepLoginWithEmail::HandleAnswer(Visit& visit, ZMAccountUIPanelSignInEmail& page, int code) {
  visit.CloseLoading();
  ZMAccountLogger::Log(Label(), fmt::format("The sign-in was answered with {}", code));
  if (code != Success) {
    return ShowPageError(page, {kPanelName, "ZMAccount_Email_TryToLogInError", "", kAnswers}, code);
  }
  Inkleaf::AnalyticsParameters from{{"Account_Login_Success", ZMAccountHelper::Instance().LoginStartPointFrom}};
  Inkleaf::ZMAnalytics::Instance().EngineAnalytics.LogEvent("Account_Login_Success", from);
  ZMAccountAnalyticsHelper::LogAccountLoginSignUpSuccess(kPanelName, "login");
  const auto goOn = Bind(&visit, [this] { Report(Status::LoginSuccess); });
  OpenPopup(visit, {.Title = M::GetLocalizedMessage(M::WooHoo),
                    .Message = M::GetLocalizedMessage(M::LogInSuccess),
                    .ButtonOne = {{M::GetLocalizedMessage(M::OK), goOn, true}}});
}

void ZMAccountFlowStepLoginWithEmail::End() { ZMAccountEventMessenger::Instance().OnLoginOrSignupFlowCompleted(); }

}  // namespace ZM::Account
