#pragma once

#include "engine/fields/Describe.h"

#include <string>
#include <vector>

namespace ZM::WeChat {

struct ZMWeChatMiniProgramConfigData {
  std::string id;
  std::string tag;   // the name by which callers find it
  std::string path;  // the page inside it
};
ENGINE_DESCRIBE(ZMWeChatMiniProgramConfigData, (), (id, tag, path))

/// The module's record in the backend's configuration.
struct ZMWeChatCMSData {
  std::string cmsDataVersion;
  std::string popupImageURL;
  int maxShowPopupTimes = 1;
  std::string openWeChatPopupInfoText, openWeChatPopupOKText, openWeChatPopupCloseText;  // after a subscription
  std::string gameRewardPopupInfo, gameRewardPopupOK;
  std::string userBackendURL;  // who knows the followers
  std::string gameParameters;  // for those who hand out rewards
  std::vector<std::string> rewardParameters;
  std::string h5Url;                                 // the page that a subscription's message leads to
  std::string configTimestamp;                       // a new one lets the popup show again
  int boundCheckTimes = 12, boundCheckInterval = 5;  // of a shown code; the interval is in seconds
  bool crmEnabled = false;
  std::vector<ZMWeChatMiniProgramConfigData> miniProgramConfigs;
  bool turnOffPopupInteraction = false;  // the popup's picture can't be tapped
};
ENGINE_DESCRIBE(ZMWeChatCMSData, (),
                (cmsDataVersion, popupImageURL, maxShowPopupTimes, openWeChatPopupInfoText, openWeChatPopupOKText,
                 openWeChatPopupCloseText, gameRewardPopupInfo, gameRewardPopupOK, userBackendURL, gameParameters,
                 rewardParameters, h5Url, configTimestamp, boundCheckTimes, boundCheckInterval, crmEnabled,
                 miniProgramConfigs, turnOffPopupInteraction))

/// Whether the WeChat user who has subscribed follows the official account.
struct ZMWeChatUserData {
  std::string openID;
  bool isFollowing = false;
  std::string initialFollowDate;  // UTC
};
ENGINE_DESCRIBE(ZMWeChatUserData, (), (openID, isFollowing, initialFollowDate))

/// The texts of a popup. Without a text for cancelling it has one button.
struct ZMWeChatCustomPopupData {
  std::string message, ok, cancel;
};

}  // namespace ZM::WeChat
