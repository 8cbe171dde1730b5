#include "account/steps/ZMAccountFlowStepSignUpWithEmail.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountHelper.h"
#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "account/flows/PageAnswers.h"
#include "account/panels/ZMAccountUIPanelCompletePopup.h"
#include "account/panels/ZMAccountUIPanelDataStorageNotice.h"
#include "account/panels/ZMAccountUIPanelSignUpEmail.h"
#include "analytics/ZMAnalytics.h"
#include "engine/native/Desktop.h"
#include "framework/legal/ZMPrivacyPolicy.h"

#include <utility>

using Inkleaf::AnalyticsParameters;

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;

constexpr const char* kPanelName = "Create";
constexpr PageAnswer kAnswers[] = {
    {AccountAlreadyExists, M::EmailAlreadyExists, "ExistEmail", "Email"},
    {PasswordRequirementsNotMet, M::PasswordRequirementsNotMet, "PasswordRequirementNotMet", "Password"},
    {InvalidEmailOrMobileFormat, M::InvalidEmailFormat, "WrongEmail", "Email"},
    {NoInternet, M::NoInternet, "InternetError"},
    {kAnyOther, M::SomethingWentWrong},
};

void LogEvent(const char* button) {
  ZMAccountAnalyticsHelper::LogAccountUIButtonClick(button, kPanelName,
                                                    ZMAccountHelper::Instance().LoginStartPointFrom);
}
void OpenTerms() { engine::Desktop::OpenAddress(ZMAccountDataManager::Instance().Data().urlTermsOfService); }
void OpenPrivacyPolicy() { engine::Desktop::OpenAddress(Base::ZMPrivacyPolicy::GetURLGlobal()); }

}  // namespace

void ZMAccountFlowStepSignUpWithEmail::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = visit.Get<ZMAccountUIPanelSignUpEmail>();
  if (ZMAccountDataManager::Instance().AccountFlowType() == ZMAccountData::Email) page.SetVisibilityOfTos(false);
  page.OnBtnCloseClicked.Add(&visit, [this] {
    LogEvent("HomeButton");
    Report(Status::BtnCloseClicked);
  });
  page.OnBtnSignInClicked.Add(&visit, [this] {
    ZMAccountHelper::Instance().LoginStartPointFrom = "SignUpPage";
    LogEvent("Create_LoginButton");
    Report(Status::BtnSignIn);
  });
  page.OnBtnContinueClicked.Add(&visit, [&, this](const std::string& email, const std::string& password, bool news) {
    GoOn(visit, page, {email, password, news});
    LogEvent("EmailSignUp");
  });
  page.OnBtnTermsOfServiceClicked.Add(&visit, OpenTerms);
  page.OnBtnPrivacyPolicyClicked.Add(&visit, OpenPrivacyPolicy);
  page.OnAgreementCheckBoxClicked.Add(&visit, [](bool isOn) { LogEvent(isOn ? "ClickPPBox" : "UnClickPPBox"); });
  page.OnEndEditEmail.Add(&visit, [] { LogEvent("InputEmail"); });
  page.OnEndEditPassword.Add(&visit, [] { LogEvent("InputPassword"); });
  page.Share("Email", ZMAccountHelper::Instance().EmailInForms);
  page.Open();
  ZMAccountAnalyticsHelper::LogAccountFlowPageshow(kPanelName);
  if (const std::string from = std::exchange(ZMAccountHelper::Instance().SignUpStartPointFrom, ""); !from.empty()) {
    accessPoint = from;
    AnalyticsParameters parameters{{"Source", from}};
    Inkleaf::ZMAnalytics::Instance().EngineAnalytics.LogEvent("Account_SignUp_Open", parameters);
  }
}

void ZMAccountFlowStepSignUpWithEmail::GoOn(Visit& visit, ZMAccountUIPanelSignUpEmail& page, const Entries& entries) {
  if (!page.IsToSAccepted) {
    CountMessageSeen("");
    page.ShowErrorPopup(M::GetLocalizedMessage(M::PleasAcceptToSandPP), ZMAccountErrorPrefixes::BackendError);
    return ZMAccountAnalyticsHelper::LogAccountUIError("UnCLickPP", kPanelName);
  }
  if (!ZMAccountDataManager::Instance().Data().showDataStorageNotice) return SignUp(visit, page, entries);
  auto& notice = visit.Get<ZMAccountUIPanelDataStorageNotice>();
  notice.OnTermsOfServiceClicked.Add(&visit, OpenTerms);
  notice.OnPrivacyPolicyClicked.Add(&visit, OpenPrivacyPolicy);
  notice.OnBtnCancelClicked.Add(&visit, [&notice] { notice.DestroyUIPanel(); });
  notice.OnBtnAgreeClicked.Add(&visit, [&, this, entries] {
    notice.DestroyUIPanel();
    SignUp(visit, page, entries);
  });
  notice.Open();
}

void ZMAccountFlowStepSignUpWithEmail::SignUp(Visit& visit, ZMAccountUIPanelSignUpEmail& page, const Entries& entries) {
  visit.ShowLoading();
  ZMAccountManager::Instance().RegisterNewAccountWithEmail(
      entries.email, entries.password, entries.wantsNews, Bind(&visit, [&, this, news = entries.wantsNews](int code) {
        visit.CloseLoading();
        ZMAccountLogger::Log(Label(), fmt::format("The sign-up was answered with {}", code));
        if (code == Success) return Congratulate(visit, news);
        const PageErrors errors{kPanelName, "ZMAccount_Email_TryToSignUpError", ZMAccountErrorPrefixes::BackendError,
                                kAnswers, true};
        ShowPageError(page, errors, code);
      }));
}

void ZMAccountFlowStepSignUpWithEmail::Congratulate(Visit& visit, bool wantsNews) {
  Inkleaf::ZMAnalytics& analytics = Inkleaf::ZMAnalytics::Instance();
  if (wantsNews) analytics.EngineAnalytics.LogEvent("Account_Email_ConsentGiven");
  analytics.EngineAnalytics.LogEvent("Account_SignUp_Success");
  ZMAccountAnalyticsHelper::LogAccountLoginSignUpSuccess(kPanelName, "signup");
  analytics.Mixpanel.LogEvent(
      "Account_SignUp_Success",
      AnalyticsParameters{{"Source", accessPoint}, {"Email_Marketing_Optin", std::string(wantsNews ? "Yes" : "No")}});
  ZMAccountHelper::Instance().CurrentKidForEditing = ZMAccountManager::Instance().CurrentKidProfileData();
  ShowLetterNews(visit, M::CheckYourEmailToCompleteSignup, ZMAccountManager::Instance().Profile().email,
                 ZMAccountUIPanelCompletePopupIconType::ZumoAndFenno,
                 Bind(&visit, [this] { Report(Status::SignUpSuccess); }));
}

void ZMAccountFlowStepSignUpWithEmail::End() { ZMAccountEventMessenger::Instance().OnLoginOrSignupFlowCompleted(); }

}  // namespace ZM::Account
