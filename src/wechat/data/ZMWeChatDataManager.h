#pragma once

#include "wechat/data/ZMWeChatData.h"
#include "wechat/data/ZMWeChatDataRequestProcessor.h"

#include <optional>

namespace ZM::WeChat {

/// What the backend says of WeChat, and of the user who follows the official account. Both are remembered from one run
/// to the next.
class ZMWeChatDataManager : public engine::Owner {
 public:
  engine::Event<const std::vector<std::uint8_t>&> OnPopupImageLoaded;
  engine::Event<> OnWeChatUserDataUpdated;
  engine::Event<> OnUserDataAfterAuthorizationRequestComplete, OnUserDataAfterAuthorizationRequestFailed;
  engine::Event<> OnAllDataReceived;  // and there is a record

  void Initialize();

  /// Null until there is one.
  const ZMWeChatCMSData* CMSData() const { return cmsData ? &*cmsData : nullptr; }
  const ZMWeChatUserData* UserData() const { return userData ? &*userData : nullptr; }
  bool IsGameReward() const;
  /// Whether somebody began to follow at most five minutes ago. The date is UTC: "2025-05-01T09:30:00Z".
  static bool IsFollowDateWithinRange(const std::string& date);
  bool IsUserFollowing() const { return userData && userData->isFollowing; }

  void RequestUpdatedWeChatUserData(const std::string& openID);
  /// For one who has just subscribed.
  void RequestUserDataAfterAuthorization(const std::string& openID);

  /// It was shown less often than it may be, and nobody is known to follow.
  bool HasRequirementsForPopup() const;
  void IncrementCurrentPopupShownCount() { SetPopupShownCount(popupShownCount + 1); }

 private:
  void HandleCMSData(const std::string& json);
  void UseCMSData();
  bool ApplyUserData(const std::string& json);
  void SetPopupShownCount(int count);

  ZMWeChatDataRequestProcessor requests;
  std::optional<ZMWeChatCMSData> cmsData;
  std::optional<ZMWeChatUserData> userData;
  std::string cachedWeChatData, cachedConfigTimestamp;  // as they were at the start
  bool isUserDataVerifiedWithServer = false;            // in this run
  bool isCMSDataReceived = false;
  int popupShownCount = 0;
};

}  // namespace ZM::WeChat
