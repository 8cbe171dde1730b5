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
  // the texts of the popup after a subscription
  std::string openWeChatPopupInfoText, openWeChatPopupOKText, openWeChatPopupCloseText;
  std::string gameRewardPopupInfo, gameRewardPopupOK;
  std::string userBackendURL;  // the service that knows the followers
  std::string gameParameters;  // passed on to listeners that give rewards
  std::vector<std::string> rewardParameters;
  std::string h5Url;            // the page to which the message after a subscription links
  std::string configTimestamp;  // if it changes, the popup may be shown again
  // checks whether a displayed code was scanned; the interval is in seconds
  int boundCheckTimes = 12, boundCheckInterval = 5;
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
