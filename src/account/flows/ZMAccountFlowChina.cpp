/*
 * Adds the transitions for signing in by phone number, with one tap or with a third-party account.
 * Start opens the first page when the account connects, and from then on the tables decide. The
 * landing page leads to the settings if the family is signed in, otherwise to one of the phone
 * pages. Choosing among those has side effects: it can spend the permission to ask the carrier,
 * and it reports a login start, so it must run just once per transition.
 */
#include "account/flows/ZMAccountFlowChina.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountHelper.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "account/family/ZMAccountSystemManager.h"
#include "account/steps/ZMAccountFlowStepAccountSettings.h"
#include "account/steps/ZMAccountFlowStepEditAccount.h"
#include "account/steps/ZMAccountFlowStepForgotPassword.h"
#include "account/steps/ZMAccountFlowStepGetOneClickLoginPhoneInfo.h"
#include "account/steps/ZMAccountFlowStepLandingPage.h"
#include "account/steps/ZMAccountFlowStepLoginWithEmail.h"
#include "account/steps/ZMAccountFlowStepMobileAuthentication.h"
#include "account/steps/ZMAccountFlowStepNonSkippable.h"
#include "account/steps/ZMAccountFlowStepOneClickLogin.h"
#include "account/steps/ZMAccountFlowStepProfile.h"
#include "account/steps/ZMAccountFlowStepSignUpWithEmail.h"
#include "account/steps/ZMAccountFlowStepThirdPartyAccountLogin.h"
#include "account/steps/ZMAccountFlowStepThirdPartyLoginBind.h"
#include "framework/ZMBase.h"

namespace ZM::Account {
namespace {

using Analytics = ZMAccountAnalyticsHelper;
constexpr auto kQuit = Analytics::LogLoginSignUpQuit;

using Landing = ZMAccountFlowStepLandingPage;
using NonSkippable = ZMAccountFlowStepNonSkippable;
using Mobile = ZMAccountFlowStepMobileAuthentication;
using OneClick = ZMAccountFlowStepOneClickLogin;
using FetchOneClick = ZMAccountFlowStepGetOneClickLoginPhoneInfo;
using Maker = ZMAccountFlowStepThirdPartyAccountLogin;
using MakerBind = ZMAccountFlowStepThirdPartyLoginBind;
using LogIn = ZMAccountFlowStepLoginWithEmail;
using SignUp = ZMAccountFlowStepSignUpWithEmail;
using ForgotPassword = ZMAccountFlowStepForgotPassword;
using Settings = ZMAccountFlowStepAccountSettings;
using Profile = ZMAccountFlowStepProfile;
using EditAccount = ZMAccountFlowStepEditAccount;

const Base::AccountInformationData& RuntimeData() {
  return Base::ZMBase::Instance().RuntimeCoreData().accountInformationData;
}

/// Signing in with one tap if the carrier knows the number. The carrier is asked only once.
constexpr NextStep kMobilePage = {{KindOf<Mobile>, KindOf<OneClick>, KindOf<FetchOneClick>}, [](const ZMAccountFlow&) {
                                    ZMAccountSystemManager& systems = ZMAccountSystemManager::Instance();
                                    const bool isEnabled =
                                        ZMAccountSystemManager::IsQdsEnabled() && RuntimeData().enableQDSOneClickLogin;
                                    // The exchange clears the permission while reading it, so it
                                    // must come last: if the feature is off or the number is known
                                    // already, the permission stays for later. Once it is spent
                                    // and no number was found, the phone page opens without asking
                                    // again.
                                    if (isEnabled && !systems.HasOneClickLoginPhoneInfo() &&
                                        std::exchange(systems.IsAllowedToFetchOneClickLoginPhoneInfo(), false)) {
                                      // No login start is reported here, because the page isn't
                                      // known until the fetch ends. ReportFetched does it then.
                                      return std::size_t{2};
                                    }
                                    const bool isOneClick = isEnabled && systems.HasOneClickLoginPhoneInfo();
                                    Analytics::LogLoginSignUpStart(isOneClick ? "OneClick" : "Mobile");
                                    return std::size_t{isOneClick};
                                  }};

constexpr NextStep kOpened = {
    {KindOf<Mobile>, KindOf<OneClick>, KindOf<FetchOneClick>, KindOf<Settings>}, [](const ZMAccountFlow& flow) {
      // The first three entries match kMobilePage, so its index is valid here unchanged. The
      // sign-in is tested first, so a signed-in family neither spends the carrier's permission nor
      // counts as a login start.
      return ZMAccountManager::Instance().IsUserLoggedIn() ? std::size_t{3} : kMobilePage.choose(flow);
    }};

constexpr NextStep kAfterSignUp = {
    {KindOf<Landing>, KindOf<Settings>, KindOf<Profile>}, [](const ZMAccountFlow& flow) {
      // This setting is for accounts created on the phone, one-tap and third-party pages.
      // Registering by email uses the common table's choice, which reads another setting.
      const bool isAsked = ZMAccountDataManager::Instance().Data().flowConfig.showCompleteProfileAfterRegisterMobile;
      // ForceSkipProfile wins over the configuration.
      if (isAsked && !ZMAccountHelper::Instance().ForceSkipProfile) return std::size_t{2};
      return PlaceAfterSignIn(flow);
    }};

void ReportPhoneLogin(const std::string& panelName) {
  Analytics::LogAccountUIButtonClick("PhoneLogin", panelName, ZMAccountHelper::Instance().LoginStartPointFrom);
}
void ReportFetched(const std::string& panelName) {
  Analytics::LogLoginSignUpStart(panelName);
  const std::string& from = ZMAccountHelper::Instance().LoginStartPointFrom;
  // The panel name doubles as the result: the table passes "OneClick" on success and "Mobile" on
  // failure. Renaming either there could change what is reported here.
  QDSAccountSystem::ReportOneClickLoginRequest(panelName == "OneClick", from);
  QDSAccountSystem::ReportOneClickLoginResult(panelName == "OneClick", 1, from);
}

// DifferentLoginMethod goes straight to Mobile and not through kMobilePage, which would choose one
// tap again while the number is known. The Always lines of Maker and Settings stand last in their
// groups, because the first match wins. SignUp, Profile and EditAccount have no lines here, so the
// common table handles them.
constexpr Transition kChina[] = {
    When<Landing>(Landing::Status::BtnAccountSettingsClicked, kOpened),
    When<NonSkippable>(NonSkippable::Status::UserNotLoggedIn, To<Landing>),  // this flow has no welcome page

    When<Mobile>(Mobile::Status::BtnCloseClicked, To<Landing>, {kQuit, "Mobile"}),
    When<Mobile>(Mobile::Status::OnAccountLoggedIn, kAfterSignIn),
    When<Mobile>(Mobile::Status::OnNewAccountCreated, kAfterSignUp),
    When<Mobile>(Mobile::Status::OverseaLogin, To<LogIn>),
    When<Mobile>(Mobile::Status::ThirdPartyAccountLogin, To<Maker>),
    When<Mobile>(Mobile::Status::OneClickLogin, To<OneClick>),

    When<OneClick>(OneClick::Status::OnNewAccountCreated, kAfterSignUp),
    When<OneClick>(OneClick::Status::OnAccountLoggedIn, kAfterSignIn),
    When<OneClick>(OneClick::Status::DifferentLoginMethod, To<Mobile>, {ReportPhoneLogin, "OneClick"}),
    When<OneClick>(OneClick::Status::Close, To<Landing>, {kQuit, "OneClick"}),
    When<FetchOneClick>(FetchOneClick::Status::Success, To<OneClick>, {ReportFetched, "OneClick"}),
    When<FetchOneClick>(FetchOneClick::Status::Failure, To<Mobile>, {ReportFetched, "Mobile"}),

    When<Maker>(Maker::Status::Completed, kAfterSignIn),
    When<Maker>(Maker::Status::RequiresZMAccount, To<MakerBind>),
    Always<Maker>(To<Mobile>),
    When<MakerBind>(MakerBind::Status::BtnCloseClicked, To<Mobile>),
    When<MakerBind>(MakerBind::Status::OnAccountLoggedIn, kAfterSignIn),
    When<MakerBind>(MakerBind::Status::OnNewAccountCreated, kAfterSignUp),

    When<LogIn>(LogIn::Status::BtnCloseClicked, To<Landing>, {kQuit, "Login"}),
    When<LogIn>(LogIn::Status::LoginSuccess, kAfterSignIn),
    When<LogIn>(LogIn::Status::BtnCreateAccountClicked, To<SignUp>),
    When<LogIn>(LogIn::Status::BtnForgotPasswordClicked, To<ForgotPassword>),
    When<LogIn>(LogIn::Status::LoginWithMobileNumber, kMobilePage),

    When<Settings>(Settings::Status::BtnEditProfileClicked, To<Profile>),
    When<Settings>(Settings::Status::BtnAddProfileClicked, To<Profile>),
    When<Settings>(Settings::Status::BtnEditAccountClicked, To<EditAccount>),
    Always<Settings>(To<Landing>),
};

}  // namespace

ZMAccountFlowChina::ZMAccountFlowChina() : ZMAccountFlowBase(kChina) {}

void ZMAccountFlowChina::Start() {
  const bool isSignedIn = ZMAccountManager::Instance().IsUserLoggedIn();
  const bool isNonSkippable = RuntimeData().nonSkippableFlowEnabled;
  const bool asksOnStart = !ZMAccountHelper::IsMainPlatform() || RuntimeData().enableWelcomeScreenOnStartForChina;
  // Later connections go straight to the landing page, stopping whichever step is running. The
  // exchange lets the rest of this method run once per flow object.
  if (!std::exchange(isFirstRun, false)) return MoveToStep<Landing>();
  if (!isSignedIn && (isNonSkippable || asksOnStart)) ZMAccountHelper::Instance().SetStartPoint("SplashScreen");
  // Only a signed-in family gets this step. Both of its listed results lead to the landing page:
  // UserLoggedIn through the common table, UserNotLoggedIn through kChina.
  if (isSignedIn && isNonSkippable) return MoveToStep<NonSkippable>();
  MoveToStep<Landing>();
}

}  // namespace ZM::Account
