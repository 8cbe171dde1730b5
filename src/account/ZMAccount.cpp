#include "account/ZMAccount.h"

#include "account/WebPageLogin.h"
#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountEventMessenger.h"
#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "account/family/DeletionLetter.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "account/family/ZMAccountSystemManager.h"
#include "account/flows/ZMAccountFlowManager.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "account/outside/ZMAccountThirdPartyAccountServicesManager.h"
#include "account/panels/ZMAccountUIManager.h"
#include "account/steps/StepPopup.h"
#include "framework/ZMBase.h"
#include "framework/connection/ZMBaseConnectionManager.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/proxies/ZMBasePushNotificationsProxyManager.h"

namespace ZM::Account {
namespace {

constexpr const char* kTag = "ZMAccount";
constexpr const char* kApiVersion = "3";

void RegisterForPushNotifications(bool isInitialUserData) {
  const auto country = Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.countryCode;
  if (!isInitialUserData || country != Base::ZMBaseCountryCode::CN) return;
  Base::ZMBasePushNotificationsProxyManager::Instance().RegisterUserForPushNotifications(
      ZMAccountManager::Instance().Profile().id, {});
}

void TellLossOfToken() {
  if (ZMAccountManager::Instance().TakeLossOfToken()) TellEndOfSignIn(TokenInvalid);
}

}  // namespace

ZMAccount& ZMAccount::Instance() { return engine::World::Get().Part<ZMAccount>(); }

void ZMAccount::Initialize() {
  ZMAccountLogger::Log(kTag, "Trying to initialize");
  if (std::exchange(isInitialized, true)) return ZMAccountLogger::Log(kTag, "Already initialized. Skipping.");
  Base::ZMBase::Instance().RuntimeCoreData().accountInformationData.apiVersion = kApiVersion;

  ZMAccountManager& account = ZMAccountManager::Instance();
  account.OnAccountIsSuspended.Add(this, &ZMAccount::ShowSuspendedPopup);
  account.OnAccountDataRefreshSucceeded.Add(this, RegisterForPushNotifications);
  account.OnUserLoginStateChanged.Add(this, [](bool) { FinishSignIn(); });
  account.OnAccountDataRefreshFailed.Add(this, [&account](int code) {
    if (IsRefusedToken(code) && account.IsUserLoggedIn()) TellEndOfSignIn(code);
    AskForLockedToken();
  });
  account.OnAccountDataRefreshSucceeded.Add(this, [](bool) { AskForLockedToken(); });
  account.OnLogOut.Add(this, AskForLockedToken);
  account.OnLogOut.Add(this, TellLossOfToken);
  ZMAccountSystemManager::Instance().Initialize();
  account.Initialize();
  DeletionLetter::Get().Initialize();
  ZMAccountFlowManager::Instance().OnConnectedOnline.Add(&DeletionLetter::Get(), &DeletionLetter::Ask);
  ZMAccountBindingManager::Instance().Initialize();
  ZMAccountThirdPartyAccountServicesManager::Instance().Initialize();
  ZMAccountDataManager& data = ZMAccountDataManager::Instance();
  const auto tellAnalytics = [this, &account, &data] {
    data.OnDataStatusChanged.RemoveAllOf(this);
    account.UpdateLoginStatusAnalyticsProperties();
  };
  data.OnDataStatusChanged.Add(this, [tellAnalytics](auto) { tellAnalytics(); });
  Base::ZMBaseConnectionManager::Instance().OnBackendDataFetchingFailed.Add(this, tellAnalytics);
  data.Initialize();
  ZMAccountEventMessenger::Instance().OnInitialAccountModuleIsOutOffScreen.Add(this, [this] {
    if (!std::exchange(isInitialModuleOutOffScreen, true)) OnInitialModuleIsOutOffScreen();
  });
  ZMAccountFlowManager::Instance().OnScreen.Add(this, &ZMAccount::HandleOnScreen);
  engine::World::Get().Part<WebPageLogin>().Initialize();
  engine::World::Get().onQuit.Add(this, [] {
    ZMAccountAnalyticsHelper::LogLoginSignUpQuit("ApplicationQuit");
    (void)ZMAccountManager::Instance().StoreSignIn();  // saving may have failed before because the disk was full
  });
  Base::ZMBaseLanguageManager::Instance().LoadModuleLanguage(kTag, Bind(this, &ZMAccount::HandleTextsLoaded));
}

void ZMAccount::HandleTextsLoaded() {
  ZMAccountUIManager::Instance().Initialize();
  TellLossOfToken();  // at the start
  ZMAccountFlowManager::Instance().Launch();
  OnAccountModuleInitialized();
}

void ZMAccount::HandleOnScreen(bool isNowOnScreen) {
  isOnScreen = isNowOnScreen;
  Base::ZMBaseEventAggregator::GetEvent<Base::OnModuleOnScreenEvent>().Publish("ZMAccount", isNowOnScreen);
}

void ZMAccount::OpenAccountModule(const std::string& accessPoint, ZMAccountOpenConfig config) {
  if (const auto own = openConfigs.find(accessPoint); own != openConfigs.end()) {
    ZMAccountLogger::Log(
        kTag, fmt::format("OpenAccountModule with access point({}) is using custom openConfig", accessPoint));
    config = own->second;
  }
  ZMAccountFlowManager::Instance().TryToConnect();  // after an offline start, the account may be online next time
  ZMAccountEventMessenger::Instance().OnOpenAccountModule(accessPoint, config);
}

bool ZMAccount::AddOpenConfig(const std::string& accessPoint, const ZMAccountOpenConfig& config) {
  if (!accessPoint.empty() && openConfigs.try_emplace(accessPoint, config).second) return true;
  ZMAccountLogger::LogError(kTag, "Add open config with wrong data!");
  return false;
}

void ZMAccount::ShowSuspendedPopup() {
  using Messages = ZMAccountMessages;
  ZMAccountAnalyticsHelper::LogAccountFlowPageshow("ZMAccount_ban_page");
  const auto close = [this] {
    IsAccountSuspendedPopupVisible = false;
    ZMAccountEventMessenger::Instance().OnCloseSuspendedPopup();
  };
  ZMAccountUIManager::Instance().ToggleCamera(true);
  OpenPopupForNextPage({.Message = Messages::GetLocalizedMessage(Messages::AccountSuspended),
                        .ButtonOne = ZMAccountUIGenericPopupButtonConfig{Messages::GetLocalizedMessage(Messages::Close),
                                                                         Bind(this, close), true},
                        .GenericPopupIconType = ZMAccountUIGenericPopupIconType::ZumoQuestion});
  IsAccountSuspendedPopupVisible = true;
  ZMAccountAnalyticsHelper::ReportEvent("Account_IsSuspended");
}

}  // namespace ZM::Account
