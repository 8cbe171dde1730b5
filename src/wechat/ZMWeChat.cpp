#include "wechat/ZMWeChat.h"

#include "framework/ZMBase.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/modules/ModuleInstance.h"
#include "framework/platform/ZMBaseRuntimePlatformHelper.h"
#include "ui-services/lock/ZMParentsLockManager.h"
#include "ui-services/updater/ZMUpdater.h"
#include "wechat/ZMBaseWeChatProxy.h"
#include "wechat/ZMWeChatAnalyticsHelper.h"
#include "wechat/ZMWeChatLogger.h"
#include "wechat/ZMWeChatWebViewListener.h"
#include "wechat/popups/ZMWeChatCustomPopup.h"

namespace ZM::WeChat {
namespace {

using namespace Base;
using engine::World;
using Inkleaf::ZMParentsLockManager;

constexpr auto kKey = "ZMWeChat";

struct Events {
  engine::Event<> popupShown;
  engine::Event<bool, const std::string&> gameData, noGameRewards;
};
Events& The() { return World::Get().Part<Events>(); }

}  // namespace

ZMWeChat& ZMWeChat::Instance() { return ModuleInstance<ZMWeChat>::Get(); }
engine::Event<>& ZMWeChat::OnWeChatPopupShown() { return The().popupShown; }
engine::Event<bool, const std::string&>& ZMWeChat::OnUserAndGameDataUpdated() { return The().gameData; }
engine::Event<bool, const std::string&>& ZMWeChat::OnUserDataUpdatedWithNoGameRewards() { return The().noGameRewards; }

void ZMWeChat::Initialize() {
  if (std::exchange(isInitialized, true)) return;
  ModuleInstance<ZMWeChat>::Set(*this);
  WeChatInformationData& data = ZMBase::Instance().RuntimeCoreData().weChatInformationData;
  data.apiVersion = "1";
  ZMWeChatLogger::Log(kKey, "Initializing: " + data.version);

  ListenToSDK();
  sdkManager.Initialize();
  popupManager.OnPopupTapped.Add(this, &ZMWeChat::HandlePopupTapped);
  popupManager.OnPopupClosed.Add(this, [this] { SetIsModuleOnScreen(false); });
  popupManager.Initialize();
  ListenToData();
  dataManager.Initialize();
  ZMWeChatWebViewListener::Initialize();

  auto& helper = World::Get().Persistent<ZMWeChatRuntimeHelper>("ZMWeChatRuntimeHelper");
  helper.OnApplicationResumed.Add(this, [this] {
    ZMWeChatLogger::Log(kKey, "The application goes on.");
    sdkManager.CheckActionBackFromWeChatApp();
  });
  const auto log = [](const char* text) {
    return [text](const std::string& moduleKey) {
      if (moduleKey == kKey) ZMWeChatLogger::Log(kKey, text);
    };
  };
  ZMBaseEventAggregator::GetEvent<OnModuleScreenGrantedEvent>().Subscribe(this, log("Module Granted"));
  ZMBaseEventAggregator::GetEvent<OnModuleScreenDeniedEvent>().Subscribe(this, log("Module Denied"));
  ZMBaseLanguageManager::Instance().LoadModuleLanguage(kKey, Bind(this, [this] { ReportInitialized(); }));
}

bool ZMWeChat::TryMoveModuleToScreen() {
  ZMWeChatLogger::Log(kKey, "Move Module To Screen");
  return false;
}
bool ZMWeChat::TryMoveModuleToBackground() {
  ZMWeChatLogger::Log(kKey, "Move Module To Background");
  return false;
}

void ZMWeChat::ListenToSDK() {
  sdkManager.OnSDKWeChatAppNotInstalled.Add(this, [this] {
    ZMWeChatCustomPopup::ShowOneButton("您的设备未安装微信", "知道了",
                                       Bind(this, [this] { SetIsModuleOnScreen(false); }));
  });
  sdkManager.OnSDKOneTimeSubscriptionMessageConfirmed.Add(
      this, [this](const std::string& openId) { dataManager.RequestUserDataAfterAuthorization(openId); });
  const auto cancelBinding = [this] {
    if (accountBindingManager) accountBindingManager->AccountBindingCanceled();
  };
  sdkManager.OnSDKAuthLoginCancelled.Add(this, cancelBinding);
  sdkManager.OnSDKAuthLoginDenied.Add(this, cancelBinding);
  sdkManager.OnSDKShareSucceed.Add(this, [](ZMWeChatSDKShareType type) {
    auto& proxy = Base::WeChat::ZMBaseWeChatProxyManager::Instance();
    if (type == ZMWeChatSDKShareType::ShareToFriend) proxy.OnShareToFriendSucceed();
    if (type == ZMWeChatSDKShareType::ShareToMoments) proxy.OnShareToMomentsSucceed();
  });
  sdkManager.OnSDKOpenAppFromWeChat.Add(this, [this] {
    if (isOnScreen) SetIsModuleOnScreen(false);
  });
}

void ZMWeChat::ListenToData() {
  dataManager.OnPopupImageLoaded.Add(this, [this](const std::vector<std::uint8_t>& bytes) {
    isWeChatSessionActive = true;
    popupManager.UpdatePopupImage(bytes);
    TryAnimateInWaitingPopup();
  });
  dataManager.OnWeChatUserDataUpdated.Add(this, &ZMWeChat::HandleUserDataUpdated);
  dataManager.OnUserDataAfterAuthorizationRequestComplete.Add(this, &ZMWeChat::ShowPopupAfterAuthorization);
  dataManager.OnUserDataAfterAuthorizationRequestFailed.Add(this, [this] { SetIsModuleOnScreen(false); });
  dataManager.OnAllDataReceived.Add(this, &ZMWeChat::HandleAllDataReceived);
}

void ZMWeChat::HandleAllDataReceived() {
  const ZMWeChatCMSData& record = *dataManager.CMSData();
  popupManager.ToggleRawImageButtonInteraction(!record.turnOffPopupInteraction);
  if (accountBindingManager) return;  // the configuration was fetched again
  accountBindingManager = std::make_unique<ZMWeChatAccountBindingManager>(sdkManager);
  accountBindingManager->Initialize(record.boundCheckTimes, record.boundCheckInterval);
}

void ZMWeChat::HandleUserDataUpdated() {
  isWeChatSessionActive = true;
  const std::string parameters = dataManager.CMSData() ? dataManager.CMSData()->gameParameters : "";
  if (!dataManager.IsGameReward()) {
    OnUserDataUpdatedWithNoGameRewards()(IsUserFollowing(), parameters);
  } else if (!parameters.empty()) {
    OnUserAndGameDataUpdated()(IsUserFollowing(), parameters);
  }
  TryAnimateInWaitingPopup();
}

void ZMWeChat::SetIsModuleOnScreen(bool on) {
  isOnScreen = on;
  ZMBaseEventAggregator::GetEvent<OnModuleOnScreenEvent>().Publish(kKey, on);
}

// The module's interface.

void ZMWeChat::AuthLoginWeChat(engine::Callback<const std::string&> callback) {
  if (isInitialized) sdkManager.TryAuthLogin(std::move(callback));
}
void ZMWeChat::OpenWeChat() {
  if (isInitialized) sdkManager.TryOpenWeChatApp();
}
void ZMWeChat::ShareImageToFriend(Text data) {
  if (CanShare()) sdkManager.ShareImageToFriend(data);
}
void ZMWeChat::ShareImageToMoments(Text data) {
  if (CanShare()) sdkManager.ShareImageToMoments(data);
}
void ZMWeChat::ShareImageUrlToFriend(Text imageUrl) {
  if (CanShare()) sdkManager.ShareImageUrlToFriend(imageUrl);
}
void ZMWeChat::ShareImageUrlToMoments(Text imageUrl) {
  if (CanShare()) sdkManager.ShareImageUrlToMoments(imageUrl);
}
void ZMWeChat::ShareUrlToFriend(Text title, Text description, Text webPageUrl, Text thumbImageUrl) {
  if (CanShare()) sdkManager.ShareUrlToFriend(title, description, webPageUrl, thumbImageUrl);
}
void ZMWeChat::ShareUrlToMoments(Text title, Text description, Text webPageUrl, Text thumbImageUrl) {
  if (CanShare()) sdkManager.ShareUrlToMoments(title, description, webPageUrl, thumbImageUrl);
}

bool ZMWeChat::OpenWeChatMiniProgram(Text miniProgramId, Text miniProgramPath) {
  if (!IsWeChatAppInstalled()) return false;
  sdkManager.OpenWeChatMiniProgram(miniProgramId, miniProgramPath);
  return true;
}
const std::vector<ZMWeChatMiniProgramConfigData>* ZMWeChat::GetMiniProgramConfigs() const {
  return dataManager.CMSData() ? &dataManager.CMSData()->miniProgramConfigs : nullptr;
}
bool ZMWeChat::GetCrmEnabledStatus() const { return dataManager.CMSData() && dataManager.CMSData()->crmEnabled; }
bool ZMWeChat::IsWeChatPopupInteractionTurnedOff() const {
  return dataManager.CMSData() && dataManager.CMSData()->turnOffPopupInteraction;
}
std::string ZMWeChat::UserInitialFollowDate_UTC() const {
  return dataManager.UserData() ? dataManager.UserData()->initialFollowDate : "";
}

std::optional<std::string> ZMWeChat::TryGetNewWeChatLaunchAppData() const {
  if (!IsWeChatAppInstalled() || !HasNewWeChatLaunchAppData()) return std::nullopt;
  std::string data = sdkManager.GetWeChatLaunchAppData();
  return data.empty() ? std::nullopt : std::optional(std::move(data));
}
std::string ZMWeChat::GetCacheWeChatLaunchAppData() const {
  return IsWeChatAppInstalled() ? sdkManager.GetWeChatLaunchAppData() : "";
}

// The invitation to follow the official account. Its steps are the popup, the parents' lock, WeChat's own question, and
// opening WeChat.

bool ZMWeChat::TryAnimateInPopup() {
  if (ZMBase::IsOnScreen() || !dataManager.HasRequirementsForPopup() || !popupManager.TryAnimateInPopup()) return false;
  SetIsModuleOnScreen(true);
  dataManager.IncrementCurrentPopupShownCount();
  OnWeChatPopupShown()();
  return true;
}

void ZMWeChat::TryAnimateInWaitingPopup() {
  if (popupManager.IsWaitingToShow()) TryAnimateInPopup();
}

bool ZMWeChat::AnimateInWeChatPopup() {
  if (!isInitialized) return false;
  if (!TryAnimateInPopup()) {
    popupManager.SetPopupWaitingToShow();
    ZMWeChatLogger::Log(kKey, "WeChat popup can't be shown.");
  }
  return isOnScreen;
}

void ZMWeChat::AnimateOutWeChatPopup() {
  if (!isInitialized) return;
  popupManager.TryAnimateOutPopup();
  SetIsModuleOnScreen(false);
}

void ZMWeChat::HandlePopupTapped() {
  const IPlatform* platform = ZMBaseRuntimePlatformHelper::GetTargetPlatform();
  const ZMParentsLockManager::Outcome outcome = Bind(this, [this](bool passed) { HandleParentsLock(passed); });
  if (platform && platform->name == "Huawei") {
    ZMParentsLockManager::ForceShow(outcome);
  } else {
    ZMParentsLockManager::Show(outcome);
  }
}

void ZMWeChat::HandleParentsLock(bool passed) {
  if (!passed) return;
  popupManager.TryAnimateOutPopup();
  ZMWeChatAnalyticsHelper::SendParentsLockSuccessEvent();
  sdkManager.TryOneTimeSubscriptionMessage();
}

void ZMWeChat::ShowPopupAfterAuthorization() {
  const ZMWeChatCMSData& record = *dataManager.CMSData();
  SetIsModuleOnScreen(true);  // was cleared when the user returned from WeChat
  ZMWeChatCustomPopup::ShowTwoButton(
      {record.openWeChatPopupInfoText, record.openWeChatPopupOKText, record.openWeChatPopupCloseText},
      Bind(this, [this](bool isOKButtonTapped) {
        SetIsModuleOnScreen(false);
        if (isOKButtonTapped) sdkManager.TryOpenWeChatApp();
      }));
}

void ZMWeChat::AnimateInGameRewardsUnlockedPopup() {
  const ZMWeChatCMSData* record = dataManager.CMSData();
  if (!record) return;
  SetIsModuleOnScreen(true);
  ZMWeChatCustomPopup::ShowOneButton(record->gameRewardPopupInfo, record->gameRewardPopupOK,
                                     Bind(this, [this] { SetIsModuleOnScreen(false); }));
}

void ZMWeChatRuntimeHelper::OnCreated() {
  ZMBase::Instance().OnUtilitiesAndModulesLaunched.Add(this, [this] {
    Inkleaf::ZMUpdater::Instance().OnAlertPending.Add(this, [] {
      if (ZMWeChat::Instance().IsWeChatSessionActive()) Inkleaf::ZMUpdater::Instance().ShowAlert();
    });
  });
}

}  // namespace ZM::WeChat
