#include "account/flows/ZMAccountFlowGlobal.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountHelper.h"
#include "account/family/ZMAccountManager.h"
#include "account/steps/ZMAccountFlowStepAccountSettings.h"
#include "account/steps/ZMAccountFlowStepEditAccount.h"
#include "account/steps/ZMAccountFlowStepForgotPassword.h"
#include "account/steps/ZMAccountFlowStepLandingPage.h"
#include "account/steps/ZMAccountFlowStepLoginWithEmail.h"
#include "account/steps/ZMAccountFlowStepMobileSignInOversea.h"
#include "account/steps/ZMAccountFlowStepProfile.h"
#include "account/steps/ZMAccountFlowStepSignUpWithEmail.h"
#include "account/steps/ZMAccountFlowStepThirdPartyAccountLogin.h"
#include "account/steps/ZMAccountFlowStepWelcome.h"
#include "framework/ZMBase.h"

namespace ZM::Account {
namespace {

using Analytics = ZMAccountAnalyticsHelper;
constexpr auto kQuit = Analytics::LogLoginSignUpQuit;
constexpr auto kBegin = Analytics::LogLoginSignUpStart;
void BeginAndOpen(const std::string& panelName) {
  Analytics::LogLoginSignUpStart(panelName);
  Analytics::LogAccountUIOpen();
}

using Landing = ZMAccountFlowStepLandingPage;
using Welcome = ZMAccountFlowStepWelcome;
using LogIn = ZMAccountFlowStepLoginWithEmail;
using SignUp = ZMAccountFlowStepSignUpWithEmail;
using ForgotPassword = ZMAccountFlowStepForgotPassword;
using Oversea = ZMAccountFlowStepMobileSignInOversea;
using Maker = ZMAccountFlowStepThirdPartyAccountLogin;
using Settings = ZMAccountFlowStepAccountSettings;
using Profile = ZMAccountFlowStepProfile;
using EditAccount = ZMAccountFlowStepEditAccount;

bool SkipsWelcome() { return ZMAccountHelper::Instance().ForceSkipWelcomePageGlobal; }

constexpr NextStep kOpened = {{KindOf<Settings>, KindOf<LogIn>, KindOf<Welcome>}, [](const ZMAccountFlow&) {
                                if (ZMAccountManager::Instance().IsUserLoggedIn()) return std::size_t{0};
                                if (!SkipsWelcome()) return std::size_t{2};
                                BeginAndOpen("Create");
                                return std::size_t{1};
                              }};
constexpr NextStep kLoginClosed = {{KindOf<Welcome>, KindOf<Landing>},
                                   [](const ZMAccountFlow&) { return std::size_t{SkipsWelcome()}; }};

constexpr Transition kGlobal[] = {
    When<Landing>(Landing::Status::BtnAccountSettingsClicked, kOpened),

    When<Welcome>(Welcome::Status::BtnSignUpClicked, To<SignUp>, {kBegin, "Create"}),
    When<Welcome>(Welcome::Status::BtnLogInClicked, To<LogIn>, {BeginAndOpen, "Login"}),
    When<Welcome>(Welcome::Status::BtnSkipClicked, To<Landing>),
    When<Welcome>(Welcome::Status::BtnThirdPartyAccountClicked, To<Maker>, {kBegin, "Binding_Phone_Page"}),

    When<LogIn>(LogIn::Status::BtnCloseClicked, kLoginClosed, {kQuit, "Login"}),
    When<LogIn>(LogIn::Status::LoginSuccess, kAfterSignIn),
    When<LogIn>(LogIn::Status::BtnCreateAccountClicked, To<SignUp>),
    When<LogIn>(LogIn::Status::BtnForgotPasswordClicked, To<ForgotPassword>),
    When<LogIn>(LogIn::Status::LoginWithMobileNumber, To<Oversea>),

    When<Oversea>(Oversea::Status::SignIn, kAfterSignIn),
    When<Oversea>(Oversea::Status::ForgotPassword, To<ForgotPassword>),
    When<Oversea>(Oversea::Status::EmailLogin, To<LogIn>),

    When<Maker>(Maker::Status::Completed, kAfterSignIn),
    When<Maker>(Maker::Status::RequiresZMAccount, To<Welcome>),  // this flow has no page for a number to link it to
    When<Maker>(Maker::Status::Canceled, To<Welcome>, {kQuit, "Binding_Phone_Page"}),
    When<Maker>(Maker::Status::Suspended, To<Welcome>, {kQuit, "ZMAccount_ban_page"}),

    When<Settings>(Settings::Status::BtnLogoutClicked, To<Welcome>),
    When<Settings>(Settings::Status::BtnEditProfileClicked, To<Profile>),
    When<Settings>(Settings::Status::BtnAddProfileClicked, To<Profile>),
    When<Settings>(Settings::Status::BtnEditAccountClicked, To<EditAccount>),
    Always<Settings>(To<Landing>),
};

}  // namespace

ZMAccountFlowGlobal::ZMAccountFlowGlobal() : ZMAccountFlowBase(kGlobal) {}

void ZMAccountFlowGlobal::Start() {
  const auto& settings = Base::ZMBase::Instance().RuntimeCoreData().accountInformationData;
  if (!settings.enableWelcomeScreenOnStartForGlobal || ZMAccountManager::Instance().IsUserLoggedIn() ||
      !ZMAccountHelper::IsFirstRunOrUpdate()) {
    return MoveToStep<Landing>();
  }
  ZMAccountHelper::SaveCurrentAppVersion();
  ZMAccountHelper::Instance().SetStartPoint("SplashScreen");
  MoveToStep<Welcome>();
}

}  // namespace ZM::Account
