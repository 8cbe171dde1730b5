#pragma once

#include "wechat/data/ZMWeChatData.h"
#include "wechat/data/ZMWeChatDataRequestProcessor.h"

#include <optional>

namespace ZM::WeChat {

/// The backend's configuration for WeChat, and the data of the user who follows the official account. Both are stored
/// on the device.
class ZMWeChatDataManager : public engine::Owner {
 public:
  engine::Event<const std::vector<std::uint8_t>&> OnPopupImageLoaded;
  engine::Event<> OnWeChatUserDataUpdated;
  engine::Event<> OnUserDataAfterAuthorizationRequestComplete, OnUserDataAfterAuthorizationRequestFailed;
  // raised when all of the backend's data has arrived, if it includes a record for this module
  engine::Event<> OnAllDataReceived;

  void Initialize();

  /// These return null if there is no data.
  const ZMWeChatCMSData* CMSData() const { return cmsData ? &*cmsData : nullptr; }
  const ZMWeChatUserData* UserData() const { return userData ? &*userData : nullptr; }
  bool IsGameReward() const;
  /// Returns whether the date is at most five minutes ago. It is in UTC: "2025-05-01T09:30:00Z".
  static bool IsFollowDateWithinRange(const std::string& date);
  bool IsUserFollowing() const { return userData && userData->isFollowing; }

  void RequestUpdatedWeChatUserData(const std::string& openID);
  /// Call this when a user has just subscribed.
  void RequestUserDataAfterAuthorization(const std::string& openID);

  /// Returns whether the popup may be shown again, and the user doesn't follow the official account yet.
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
  std::string cachedWeChatData, cachedConfigTimestamp;  // the stored values at the start of the application
  bool isUserDataVerifiedWithServer = false;            // since the start of the application
  bool isCMSDataReceived = false;
  int popupShownCount = 0;
};

}  // namespace ZM::WeChat
