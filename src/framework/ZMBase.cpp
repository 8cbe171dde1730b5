#include "framework/ZMBase.h"

#include "common/log/ZMLogger.h"
#include "engine/fields/Enum.h"
#include "engine/fields/RecordText.h"
#include "engine/files/Files.h"
#include "engine/files/Preferences.h"
#include "engine/native/NativeDialogs.h"
#include "engine/run/InLanguage.h"
#include "engine/scene/World.h"
#include "framework/backend/ZMBaseDataFetcher.h"
#include "framework/connection/ZMBaseConnectionManager.h"
#include "framework/data/ZMBaseData.h"
#include "framework/data/ZMModulesDataServices.h"
#include "framework/deeplinks/ZMDeepLinker.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/legal/ZMBaseLegalAgreementManager.h"
#include "framework/legal/ZMPrivacyPolicy.h"
#include "framework/modules/ZMBaseModuleProxyManager.h"
#include "framework/platform/ZMBaseAppGroupManager.h"
#include "framework/proxies/ZMBaseAccountProxyManager.h"
#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"
#include "framework/proxies/ZMBaseHuaweiProxyManager.h"
#include "framework/proxies/ZMBaseParentsLockProxyManager.h"
#include "framework/proxies/ZMBasePopupsProxyManager.h"
#include "framework/proxies/ZMBasePushNotificationsProxyManager.h"
#include "framework/proxies/ZMBaseStarterProxyManager.h"
#include "framework/proxies/ZMBaseWeChatProxyManager.h"
#include "framework/proxies/ZMBaseXiaomiProxyManager.h"
#include "framework/proxies/ZMGameSettingsProxyManager.h"
#include "framework/testmode/ZMBaseTestMode.h"
#include "framework/testmode/ZMConsole.h"

namespace ZM::Base {
namespace {

constexpr auto kPlainTag = "ZMBase";
void Log(std::string_view message) { ZMLogger::Log("<color=orange>ZMBase</color>", message); }

template <class TEventType, class... Payload>
void Publish(Payload&&... values) {
  ZMBaseEventAggregator::GetEvent<TEventType>().Publish(std::forward<Payload>(values)...);
}

/// Without the preferences the application doesn't know what a parent has agreed to or switched off, nor who is signed
/// in.
void EndWithoutPreferences() {
  const std::string folder = engine::Files::DataFolder();
  engine::NativeDialogs::Instance().Ask(
      {.title = engine::Application::DisplayName(),
       .message = engine::InLanguage("Inkleaf isn't allowed to read what it keeps on this computer. Perhaps it was "
                                     "once started with sudo. Nothing "
                                     "is lost: make yourself the owner of this folder again, then reopen Inkleaf.\n" +
                                         folder,
                                     "墨叶没有权限读取自己保存在这台电脑上的内容，可能是因为曾经用 sudo "
                                     "启动过。内容没有丢失：请把下面这个文件夹的"
                                     "所有者改回您自己，然后重新打开墨叶。\n" +
                                         folder),
       .choices = {engine::InLanguage("OK", "好的")}},
      +[](int) { engine::Application::Quit(); });
}

}  // namespace

ZMBase& ZMBase::Instance() { return engine::World::Get().Persistent<ZMBase>("ZMBase"); }
ZMBase::~ZMBase() = default;

void ZMBase::OnCreated() {
  if (!engine::World::IsRunning()) return;  // code that cleans up at the end of the run gets a root that does nothing
  // The order of this list matters: a service may use the ones before it, and also this root.
  Log("Initializing!");
  runtimeCoreData = ZMBaseData::GetRuntimeCoreData();
  const std::string last = engine::Preferences::Text(ZMModulesDataServices::LastGameDataKey);
  if (!last.empty()) engine::ReadRecord(runtimeCoreData.gameInformationData, last);
  ZMBaseTestMode::Instance().OnTestModeToggled.Add(this, &ZMBase::HandleTestModeToggled);
  ZMBaseTestMode::Instance().OnTestModeHidden.Add(this, &ZMBase::HandleTestModeHidden);
  // If a service fails, the others and the modules must still start.
  constexpr void (*kServices[])() = {[] { ZMBaseTestMode::Instance().Initialize(); },
                                     [] { ZMBaseAppGroupManager::Instance().Initialize(); },
                                     [] { ZMBaseConnectionManager::Instance().Initialize(); },
                                     [] { ZMDeepLinker::Instance().Initialize(); },
                                     [] { ZMBaseAnalyticsProxyManager::Initialize(); },
                                     [] { ZMBasePopupsProxyManager::Initialize(); },
                                     [] { ZMBaseStarterProxyManager::Initialize(); },
                                     [] { ZMGameSettingsProxyManager::Initialize(); },
                                     [] { Account::ZMBaseAccountProxyManager::Initialize(); },
                                     [] { ZMBaseHuaweiProxyManager::Initialize(); },
                                     [] { ZMBasePushNotificationsProxyManager::Initialize(); },
                                     [] { WeChat::ZMBaseWeChatProxyManager::Initialize(); },
                                     [] { ZMBaseXiaomiProxyManager::Initialize(); },
                                     [] { ZMBaseLanguageManager::Instance().LoadModuleLanguage("ZMBase"); },
                                     [] { ZMBaseParentsLockProxyManager::Initialize(); }};
  for (const auto initialize : kServices) engine::Guarded(this, initialize);
  ZMBaseDataFetcher::Instance().OnDataFetchComplete.Add(this, &ZMBase::HandleDataFetchComplete);
  ZMBaseDataFetcher::Instance().OnDataFetchFailure.Add(this, &ZMBase::HandleDataFetchFailure);
  modules = std::make_unique<ZMBaseModuleProxyManager>(runtimeCoreData);
  modules->OnModuleOnScreen.Add(this, &ZMBase::HandleModuleOnScreen);
  modules->OnAllModulesInitialized.Add(this, &ZMBase::HandleAllModulesInitialized);
  modules->OnAllModulesLaunched.Add(this, &ZMBase::HandleAllModulesLaunched);
  Log("Initialization complete.");
}

void ZMBase::OnDestroyed() { modules.reset(); }

void ZMBase::TryAutoInitializeModules() {
  ZMBase& root = Instance();
  if (root.legalCheck != LegalCheck::NotBegun) return;
  if (!engine::Preferences::AreReadable()) {
    root.legalCheck = LegalCheck::Waiting;
    return EndWithoutPreferences();
  }
  if (root.runtimeCoreData.baseInformationData.killPrivacyPolicy) {
    root.legalCheck = LegalCheck::Answered;
    ZMLogger::Log(kPlainTag, "Kill Privacy Policy Popup is ON");
    root.modules->TryInitializeModules();
    return;
  }
  ZMLogger::Log(kPlainTag, "TryAutoInitializeModules | HandleLegalCheck... ");
  root.legalCheck = LegalCheck::Waiting;
  ZMBaseLegalAgreementManager::HandleLegalCheck(Bind(&root, &ZMBase::HandleLegalCheckComplete));
}

void ZMBase::HandleLegalCheckComplete(ZMBaseLegalAgreementStatus status) {
  const std::string text = "Legal Checked status = " + engine::EnumName(status);
  legalCheck = LegalCheck::Answered;
  if (ZMBaseLegalAgreementManager::HasDeclinedAgreement()) {
    ZMLogger::Log(kPlainTag, "Start to exclude modules | " + text);
    modules->ExcludeModulesByName(ZMPrivacyPolicyDataHelper::ExcludedModules);
  } else {
    ZMLogger::Log(kPlainTag, text);
  }
  modules->TryInitializeModules();
  if (std::exchange(isLaunchWaitingForLegalCheck, false)) LaunchUtilitiesAndModules();
}

void ZMBase::HandleAllModulesInitialized() {
  ZMBaseEventAggregator::GetEvent<OnDataReFetchRequestedEvent>().Subscribe(this, &ZMBase::HandleDataReFetchRequested);
  Publish<OnAllModulesInitializedEvent>();
  OnUtilitiesAndModulesInitialized();
  TryFetchData();
}

void ZMBase::TryFetchData() {
  Log("Trying to fetch the data.");
  const auto state = ZMBaseDataFetcher::Instance().State();
  if (state == ZMBaseDataFetcherState::None || state == ZMBaseDataFetcherState::Failed) {
    FetchData(false);
  } else {
    Log("Data is already present or is being fetched now.");
  }
}

void ZMBase::FetchData(bool isForced) {
  const bool hasDeclined = ZMBaseLegalAgreementManager::HasDeclinedAgreement();
  if (runtimeCoreData.baseInformationData.killOutgoingTraffic || hasDeclined) {
    Log(fmt::format("Outgoing traffic is not allowed. Data fetching will not start. | HasDeclinedAgreement = {}",
                    hasDeclined ? "True" : "False"));
    Publish<OnDataFetchNotAllowedEvent>();
    return;
  }
  Log("Starting the data fetch.");
  Publish<OnDataFetchStartedEvent>();
  ZMBaseDataFetcher::Instance().FetchData(isForced);
}

void ZMBase::HandleDataReFetchRequested() {
  Log("Refetch data request received.");
  FetchData(true);
}

void ZMBase::HandleDataFetchComplete(const ZMBaseDataFetcherResponse& answer) {
  Log("Fetching the data complete.");  // never the answer itself: logs are shared
  Publish<OnDataFetchedEvent>();
  ZMModulesDataServices::ParseAndSendToModules(answer);
}

void ZMBase::HandleDataFetchFailure(int code) {
  Log("Announcing the data fetch failure.");
  Publish<OnDataFetchFailureEvent>(code);
}

void ZMBase::LaunchUtilitiesAndModules() {
  if (!modules) return;
  TryAutoInitializeModules();
  if (legalCheck != LegalCheck::Answered) {
    isLaunchWaitingForLegalCheck = true;
    return;
  }
  Log("Launching utilities and modules.");
  Publish<OnUtilitiesAndModulesLaunchStartingEvent>();
  modules->LaunchEnabledModules();
}

void ZMBase::HandleAllModulesLaunched() {
  Log("Utilities and modules launched.");
  ZMDeepLinker::Instance().TryToRunAccessPoint();
  Publish<OnUtilitiesAndModulesLaunchedEvent>();
  OnUtilitiesAndModulesLaunched();
}

void ZMBase::HandleModuleOnScreen(const std::string& key, bool isOnScreen) {
  Log("Module with key " + key + " is " + (isOnScreen ? "" : "not") + " on screen.");
  OnIsOnScreen(key, isOnScreen);
}

bool ZMBase::IsOnScreen() {
  const ZMBase* root = engine::World::Get().ExistingPersistent<ZMBase>();
  return root && root->modules && root->modules->IsAnyModuleOnScreen();
}

bool ZMBase::LogCurrentModuleOnScreen() {
  const ZMBase* root = engine::World::Get().ExistingPersistent<ZMBase>();
  return root && root->modules && root->modules->LogCurrentModuleOnScreen();
}

void ZMBase::HandleTestModeToggled(bool isOn) {
  if (isOn) {
    ZMConsole::Toggle(true);
    ZMLogger::Enable<ZMBaseTestMode>();
    Log("Test mode is enabled.");
  } else {
    Log("Disabling test mode.");
    ZMConsole::Toggle(false);
    ZMLogger::Disable<ZMBaseTestMode>();
  }
  Publish<OnTestModeToggledEvent>(ZMBaseTestMode::Instance().IsEnabled());
}

void ZMBase::HandleTestModeHidden() {
  Log("Hiding test mode.");
  ZMLogger::Disable<ZMBaseTestMode>();
  ZMConsole::Toggle(false);
  Publish<OnTestModeHiddenEvent>();
}

}  // namespace ZM::Base
