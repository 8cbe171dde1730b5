/*
 * Lists the transitions that the sign-in flows share: registering by email, editing or deleting
 * the account, and linking or unlinking other platforms. A step reports a status, ZMAccountFlow
 * takes the first line that fits, and that line either names the next step or has a function
 * choose it from the current state. The landing, settings, welcome and email login pages are
 * targets here but have no lines of their own, so a flow's own table has to list what follows
 * them.
 */
#include "account/flows/ZMAccountFlowBase.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountHelper.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "account/steps/AccountBindingSteps.h"
#include "account/steps/ZMAccountFlowStepAccountSettings.h"
#include "account/steps/ZMAccountFlowStepAccountUnbindingRequest.h"
#include "account/steps/ZMAccountFlowStepDeleteAccount.h"
#include "account/steps/ZMAccountFlowStepDeleteAccountMobileNumber.h"
#include "account/steps/ZMAccountFlowStepEditAccount.h"
#include "account/steps/ZMAccountFlowStepForgotPassword.h"
#include "account/steps/ZMAccountFlowStepLandingPage.h"
#include "account/steps/ZMAccountFlowStepLoginWithEmail.h"
#include "account/steps/ZMAccountFlowStepNonSkippable.h"
#include "account/steps/ZMAccountFlowStepProfile.h"
#include "account/steps/ZMAccountFlowStepSignUpWithEmail.h"
#include "account/steps/ZMAccountFlowStepThirdPartyAccountBinding.h"
#include "account/steps/ZMAccountFlowStepThirdPartyAccountUnbinding.h"
#include "account/steps/ZMAccountFlowStepUpdateEmail.h"
#include "account/steps/ZMAccountFlowStepWelcome.h"

namespace ZM::Account {
namespace {

// Serves as FlowReport::tell: the flow calls it with the panel name beside it, before the next
// step starts.
constexpr auto kQuit = ZMAccountAnalyticsHelper::LogLoginSignUpQuit;

using Landing = ZMAccountFlowStepLandingPage;
using NonSkippable = ZMAccountFlowStepNonSkippable;
using Welcome = ZMAccountFlowStepWelcome;
using Profile = ZMAccountFlowStepProfile;
using SignUp = ZMAccountFlowStepSignUpWithEmail;
using LogIn = ZMAccountFlowStepLoginWithEmail;
using ForgotPassword = ZMAccountFlowStepForgotPassword;
using Settings = ZMAccountFlowStepAccountSettings;
using EditAccount = ZMAccountFlowStepEditAccount;
using UpdateEmail = ZMAccountFlowStepUpdateEmail;
using DeleteByEmail = ZMAccountFlowStepDeleteAccount;
using DeleteByNumber = ZMAccountFlowStepDeleteAccountMobileNumber;
using Unbinding = ZMAccountFlowStepAccountUnbindingRequest;
using MakerBinding = ZMAccountFlowStepThirdPartyAccountBinding;
using MakerUnbinding = ZMAccountFlowStepThirdPartyAccountUnbinding;

// Linking a social application, from the three places that lead to it.
using OfferSignUp = ZMAccountFlowStepAccountBindingPage_SignUp;
using OfferLoggedIn = ZMAccountFlowStepAccountBindingPage_LoggedIn;
using AskSignUp = ZMAccountFlowStepAccountBindingRequest_SignUp;
using AskLoggedIn = ZMAccountFlowStepAccountBindingRequest_LoggedIn;
using AskSettings = ZMAccountFlowStepAccountBindingRequest_AccountSettings;
using CodeSignUp = ZMAccountFlowStepAccountBindingQRCodePage_SignUp;
using CodeLoggedIn = ZMAccountFlowStepAccountBindingQRCodePage_LoggedIn;
using CodeSettings = ZMAccountFlowStepAccountBindingQRCodePage_AccountSettings;
using DoneSignUp = ZMAccountFlowStepAccountBindingSucceed_SignUp;
using DoneLoggedIn = ZMAccountFlowStepAccountBindingSucceed_LoggedIn;
using DoneSettings = ZMAccountFlowStepAccountBindingSucceed_AccountSettings;

// The first two entries must keep the order of kAfterSignIn, since PlaceAfterSignIn returns 0 or 1
// for them. The profile page is added behind them as index 2.
constexpr NextStep kAfterSignUp = {
    {KindOf<Landing>, KindOf<Settings>, KindOf<Profile>}, [](const ZMAccountFlow& flow) {
      // Read when the transition happens, not when the table is built, so the configuration may
      // still arrive while the page is open.
      const bool isAsked = ZMAccountDataManager::Instance().Data().flowConfig.showCompleteProfileAfterRegisterEmail;
      return isAsked ? 2 : PlaceAfterSignIn(flow);
    }};

constexpr NextStep kDeleteAccount = {{KindOf<DeleteByEmail>, KindOf<DeleteByNumber>}, [](const ZMAccountFlow&) {
                                       const auto type = ZMAccountManager::Instance().GetAccountType();
                                       // The comparison itself is the index: Email gives false, so
                                       // 0 and the deletion page for email accounts. Any other
                                       // type gives 1, the page for phone numbers.
                                       return std::size_t{type != ZMAccountData::Email};
                                     }};

// The order within a step matters: an Always line takes every status, so it must follow that
// step's When lines. In AskSignUp, for example, a missing application leads to the QR code,
// cancelling to the landing page, success to the final page, and whatever is left goes back to the
// offer. A step without an Always line, such as EditAccount, needs a line for each status it can
// report, here or in the flow's own table. A status without one is logged as an error and ends at
// the landing page.
constexpr Transition kCommon[] = {
    When<NonSkippable>(NonSkippable::Status::UserLoggedIn, To<Landing>),
    When<NonSkippable>(NonSkippable::Status::UserNotLoggedIn, To<Welcome>),

    When<Profile>(Profile::Status::Suspended, To<Landing>),
    Always<Profile>(kAfterSignIn),

    When<SignUp>(SignUp::Status::BtnCloseClicked, To<Landing>, {kQuit, "Create"}),
    When<SignUp>(SignUp::Status::BtnSignIn, To<LogIn>),
    When<SignUp>(SignUp::Status::SignUpSuccess, kAfterSignUp),
    Always<ForgotPassword>(To<LogIn>),

    When<EditAccount>(EditAccount::Status::BtnCloseClicked, To<Settings>),
    When<EditAccount>(EditAccount::Status::BtnUpdateEmailClicked, To<UpdateEmail>),
    When<EditAccount>(EditAccount::Status::BtnDeleteAccountClicked, kDeleteAccount),
    When<EditAccount>(EditAccount::Status::BtnAccountBindingClicked, To<AskSettings>),
    When<EditAccount>(EditAccount::Status::BtnAccountUnBindingClicked, To<Unbinding>),
    When<EditAccount>(EditAccount::Status::BtnBindToThirdPartyClicked, To<MakerBinding>),
    When<EditAccount>(EditAccount::Status::BtnUnbindFromThirdPartyClicked, To<MakerUnbinding>),
    Always<UpdateEmail>(To<EditAccount>),
    When<DeleteByEmail>(DeleteByEmail::Status::BtnCloseClicked, To<EditAccount>),
    When<DeleteByEmail>(DeleteByEmail::Status::InfoPage, To<Landing>),
    When<DeleteByNumber>(DeleteByNumber::Status::BtnCloseClicked, To<EditAccount>),
    When<DeleteByNumber>(DeleteByNumber::Status::InfoPage, To<Landing>),
    Always<MakerBinding>(To<EditAccount>),
    Always<MakerUnbinding>(To<EditAccount>),
    Always<Unbinding>(To<Settings>),

    When<OfferSignUp>(OfferSignUp::Status::BtnSkipClicked, To<Landing>, {kQuit, "Cancel_Binding_Phone_Popup"}),
    When<OfferSignUp>(OfferSignUp::Status::BtnAccountBindingClicked, To<AskSignUp>),
    When<OfferLoggedIn>(OfferLoggedIn::Status::BtnSkipClicked, To<Settings>),
    When<OfferLoggedIn>(OfferLoggedIn::Status::BtnAccountBindingClicked, To<AskLoggedIn>),

    When<AskSignUp>(AskSignUp::Status::SocialAppNotInstalledDataRequestSucceed, To<CodeSignUp>),
    When<AskSignUp>(AskSignUp::Status::AccountBindingCanceled, To<Landing>, {kQuit, "Cancel_Binding_Phone_Popup"}),
    When<AskSignUp>(AskSignUp::Status::AccountBindingRequestSucceed, To<DoneSignUp>),
    Always<AskSignUp>(To<OfferSignUp>),
    When<AskLoggedIn>(AskLoggedIn::Status::SocialAppNotInstalledDataRequestSucceed, To<CodeLoggedIn>),
    When<AskLoggedIn>(AskLoggedIn::Status::AccountBindingCanceled, To<Settings>, {kQuit, "Cancel_Binding_Phone_Popup"}),
    When<AskLoggedIn>(AskLoggedIn::Status::AccountBindingRequestSucceed, To<DoneSignUp>),
    Always<AskLoggedIn>(To<OfferLoggedIn>),
    When<AskSettings>(AskSettings::Status::SocialAppNotInstalledDataRequestSucceed, To<CodeSettings>),
    When<AskSettings>(AskSettings::Status::AccountBindingRequestSucceed, To<DoneSignUp>),
    Always<AskSettings>(To<Settings>),

    When<CodeSignUp>(CodeSignUp::Status::BtnCloseClicked, To<OfferSignUp>),
    When<CodeSignUp>(CodeSignUp::Status::AccountBindingSuccessful, To<DoneSignUp>),
    When<CodeLoggedIn>(CodeLoggedIn::Status::BtnCloseClicked, To<OfferLoggedIn>),
    When<CodeLoggedIn>(CodeLoggedIn::Status::AccountBindingSuccessful, To<DoneLoggedIn>),
    When<CodeSettings>(CodeSettings::Status::BtnCloseClicked, To<Settings>),
    When<CodeSettings>(CodeSettings::Status::AccountBindingSuccessful, To<DoneSettings>),
    Always<DoneSignUp>(To<Landing>),
    Always<DoneLoggedIn>(To<Settings>),
    Always<DoneSettings>(To<Settings>),
};

}  // namespace

// Returns an index for kAfterSignIn: 0 is the landing page, 1 the account settings.
std::size_t PlaceAfterSignIn(const ZMAccountFlow& flow) {
  // Called while the finishing step is still the current one, so this tests whether that step was
  // opened directly from the settings. Settings followed by Profile gives 1. After LogIn, SignUp
  // and Profile the previous step is SignUp, so only IsOpenFromMyCenter can still give 1.
  return flow.IsPreviousStep<Settings>() || ZMAccountHelper::Instance().IsOpenFromMyCenter;
}

// The tables are kept as spans and not copied, so the array behind `own` must live as long as the
// flow. It is searched first, so an Always line in it hides all common lines of the same step.
ZMAccountFlowBase::ZMAccountFlowBase(std::span<const Transition> own) : ZMAccountFlow({own, kCommon}) {}

}  // namespace ZM::Account
