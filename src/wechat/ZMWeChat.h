#pragma once

#include "framework/modules/IZMBaseModuleProxy.h"
#include "wechat/binding/ZMWeChatAccountBindingManager.h"
#include "wechat/data/ZMWeChatDataManager.h"
#include "wechat/popups/ZMWeChatPopup.h"

#include <memory>

namespace ZM::WeChat {

/// Sharing, linking the account, and following the official account with WeChat. Without WeChat or the
/// backend's record, its calls return false, null or an empty text.
class ZMWeChat : public Base::IZMBaseModuleProxy {
 public:
  using Text = const std::string&;

  /// Before the framework has initialised the module, this returns an instance whose calls do nothing.
  static ZMWeChat& Instance();

  static engine::Event<>& OnWeChatPopupShown();
  // Raised for rewards, with whether the user follows the official account, and the backend's parameters.
  static engine::Event<bool, const std::string&>& OnUserAndGameDataUpdated();
  static engine::Event<bool, const std::string&>& OnUserDataUpdatedWithNoGameRewards();

  bool IsWeChatAppInstalled() const { return isInitialized && sdkManager.IsWeChatAppInstalled(); }
  /// The callback gets a code with which the backend identifies the WeChat user.
  void AuthLoginWeChat(engine::Callback<const std::string&> callback);
  void OpenWeChat();

  // WeChat asks before it sends anything. An image is a file in Base64, also as a data address.
  void ShareImageToFriend(Text data);
  void ShareImageToMoments(Text data);
  void ShareImageUrlToFriend(Text imageUrl);
  void ShareImageUrlToMoments(Text imageUrl);
  void ShareUrlToFriend(Text title, Text description, Text webPageUrl, Text thumbImageUrl);
  void ShareUrlToMoments(Text title, Text description, Text webPageUrl, Text thumbImageUrl);

  bool OpenWeChatMiniProgram(Text miniProgramId, Text miniProgramPath);
  const std::vector<ZMWeChatMiniProgramConfigData>* GetMiniProgramConfigs() const;
  bool GetCrmEnabledStatus() const;
  bool IsWeChatPopupInteractionTurnedOff() const;
  bool IsUserFollowing() const { return isInitialized && dataManager.IsUserFollowing(); }
  std::string UserInitialFollowDate_UTC() const;
  bool IsWeChatSessionActive() const { return isWeChatSessionActive; }

  /// The data with which WeChat has opened the application; null if it was read before.
  std::optional<std::string> TryGetNewWeChatLaunchAppData() const;
  std::string GetCacheWeChatLaunchAppData() const;
  bool HasNewWeChatLaunchAppData() const { return isInitialized && sdkManager.HasNewWeChatLaunchAppData(); }

  /// Shows the invitation to follow the official account, at once or as soon as possible. Returns whether it is shown
  /// now.
  bool AnimateInWeChatPopup();
  void AnimateOutWeChatPopup();
  void AnimateInGameRewardsUnlockedPopup();

  std::string GetModuleKey() const override { return "ZMWeChat"; }
  void Initialize() override;
  bool IsModuleOnScreen() const override { return isInitialized && (isOnScreen || popupManager.IsShowing()); }
  bool TryMoveModuleToScreen() override;
  bool TryMoveModuleToBackground() override;

 private:
  bool CanShare() const { return IsWeChatAppInstalled(); }
  void SetIsModuleOnScreen(bool on);
  void ListenToSDK();
  void ListenToData();
  bool TryAnimateInPopup();
  void TryAnimateInWaitingPopup();
  void HandlePopupTapped();
  void HandleParentsLock(bool passed);
  void ShowPopupAfterAuthorization();
  void HandleUserDataUpdated();
  void HandleAllDataReceived();

  ZMWeChatSDKManager sdkManager;
  ZMWeChatPopupManager popupManager;
  ZMWeChatDataManager dataManager;
  // null until all of the backend's data has arrived
  std::unique_ptr<ZMWeChatAccountBindingManager> accountBindingManager;
  bool isOnScreen = false, isInitialized = false, isWeChatSessionActive = false;
};
ENGINE_DESCRIBE(ZMWeChat, (Base::IZMBaseModuleProxy), ())

/// Tells the module about pauses, and about updates that are found while WeChat is in use.
class ZMWeChatRuntimeHelper : public engine::Component {
 public:
  engine::Event<> OnApplicationResumed;

  void OnCreated() override;
  void OnStarted() override { OnApplicationResumed(); }
  void OnPause(bool paused) override {
    if (!paused) OnApplicationResumed();
  }
};
ENGINE_DESCRIBE(ZMWeChatRuntimeHelper, (engine::Component), ())

}  // namespace ZM::WeChat
