/*
 * Keeps two records, the backend's configuration and the follower's data, and decides from them
 * whether the invitation popup may be shown. Initialize restores both from the preferences and
 * then listens for the backend's configuration; UseCMSData starts the requests that depend on it.
 * Answers about the user pass through ApplyUserData, which replaces and stores the record and
 * raises the event. Until a configuration exists, user requests return without an answer and the
 * popup is refused.
 */
#include "wechat/data/ZMWeChatDataManager.h"

#include "common/text/TextTools.h"
#include "engine/fields/RecordText.h"
#include "engine/files/Preferences.h"
#include "engine/run/WallClock.h"
#include "framework/ZMBase.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "wechat/ZMWeChatAnalyticsHelper.h"
#include "wechat/ZMWeChatLogger.h"

#include <iomanip>
#include <sstream>

namespace ZM::WeChat {
namespace {

using namespace Base;
using engine::Preferences;

constexpr auto kTag = "ZMWeChatDataManager";
constexpr auto WeChatData_Cache_Key = "ZMWeChatDataCache", WeChatUserData_Cache_Key = "ZMWeChatUserDataCache",
               WeChat_Popup_Show_Count = "ZMWeChatPopupShowCount";

/// Parses a record. If the text is invalid, keeps the current one and returns false.
template <class T>
bool SetDataFromJSON(std::optional<T>& record, const std::string& json, const char* name) {
  // Reads into a separate object, so a text that fails halfway leaves the current record
  // untouched.
  T read;
  if (!engine::ReadRecord(read, json)) {
    ZMWeChatLogger::LogError(kTag, std::string("Problem setting ") + name + " JSON data: it is no record");
    return false;
  }
  record = std::move(read);
  return true;
}

}  // namespace

void ZMWeChatDataManager::Initialize() {
  popupShownCount = Preferences::Integer(WeChat_Popup_Show_Count);
  // Must come before UseCMSData below, which requests the picture and may get it from the cache.
  requests.OnPopupImageRequestComplete.Add(this, [this](const auto& bytes) { OnPopupImageLoaded(bytes); });

  const std::string cachedUser = Preferences::Text(WeChatUserData_Cache_Key);
  if (!cachedUser.empty()) SetDataFromJSON(userData, cachedUser, "ZMWeChatUserData");
  cachedWeChatData = Preferences::Text(WeChatData_Cache_Key);
  if (!cachedWeChatData.empty() && SetDataFromJSON(cmsData, cachedWeChatData, "ZMWeChatCMSData")) {
    cachedConfigTimestamp = cmsData->configTimestamp;
    UseCMSData();
  }

  ZMBaseEventAggregator::GetEvent<OnWeChatReceiveDataEvent>().Subscribe(this, &ZMWeChatDataManager::HandleCMSData);
  ZMBaseEventAggregator::GetEvent<OnAllDataReceivedEvent>().Subscribe(this, [this] {
    if (cmsData) OnAllDataReceived();
  });
}

void ZMWeChatDataManager::UseCMSData() {
  if (!Inkleaf::IsBlank(cmsData->cmsDataVersion)) {
    ZMBase::Instance().RuntimeCoreData().weChatInformationData.cmsDataVersion = cmsData->cmsDataVersion;
  }
  requests.RequestPopupImage(cmsData->popupImageURL);
  // Passes a copy of the ID, since the answer replaces userData while a reference into it could
  // still be in use.
  if (userData) RequestUpdatedWeChatUserData(std::string(userData->openID));
}

void ZMWeChatDataManager::HandleCMSData(const std::string& json) {
  if (isCMSDataReceived) return;
  // The cached text was already read in Initialize. This return leaves isCMSDataReceived false, so
  // a different record can still be handled later.
  if (!cachedWeChatData.empty() && json == cachedWeChatData) {
    return ZMWeChatLogger::Log(kTag, "Cached data and backend data are the same, will not process backend data.");
  }
  ZMWeChatLogger::Log(kTag, "Received backend data: " + json);
  isCMSDataReceived = true;
  if (!SetDataFromJSON(cmsData, json, "ZMWeChatCMSData")) return;
  Preferences::SetText(WeChatData_Cache_Key, json);
  // A changed timestamp starts the count again: with a maximum of 1 and a count of 1, the popup is
  // refused until the reset to 0. Without a cached timestamp there is nothing to compare, so the
  // count stays.
  if (!cachedConfigTimestamp.empty() && cachedConfigTimestamp != cmsData->configTimestamp) SetPopupShownCount(0);
  UseCMSData();
  ZMWeChatAnalyticsHelper::SendActiveRewardTypesEvent(cmsData->rewardParameters);
  ZMWeChatLogger::Log(kTag, fmt::format("CRM enabled status: {} | CRM mini program configs found: {}",
                                        cmsData->crmEnabled ? "True" : "False", cmsData->miniProgramConfigs.size()));
}

bool ZMWeChatDataManager::IsGameReward() const {
  return cmsData && std::ranges::find(cmsData->rewardParameters, "gameReward") != cmsData->rewardParameters.end();
}

bool ZMWeChatDataManager::IsFollowDateWithinRange(const std::string& date) {
  std::tm read{};
  std::istringstream text(date);
  // The format ends before the final Z, which stays unread; timegm then takes the fields as UTC.
  // For 09:30:00, a clock at 09:34:00 gives 4 minutes and true, one at 09:36:00 gives 6 minutes
  // and false.
  text >> std::get_time(&read, "%Y-%m-%dT%H:%M:%S");
  if (text.fail()) return false;
  return engine::WallClock::Now() - std::chrono::system_clock::from_time_t(timegm(&read)) <= std::chrono::minutes(5);
}

void ZMWeChatDataManager::RequestUpdatedWeChatUserData(const std::string& openID) {
  if (openID.empty() || !cmsData) return;
  // Until the answer arrives, HasRequirementsForPopup refuses a known user, whose stored
  // isFollowing may be out of date.
  isUserDataVerifiedWithServer = false;
  requests.RequestUserData(cmsData->userBackendURL, openID, Bind(this, [this](const std::string& json) {
                             if (json.empty()) {
                               OnWeChatUserDataUpdated();
                             } else {
                               ApplyUserData(json);
                             }
                           }));
}

void ZMWeChatDataManager::RequestUserDataAfterAuthorization(const std::string& openID) {
  if (openID.empty() || !cmsData) return;
  requests.SendOpenIDAndURLToBackend(cmsData->userBackendURL, openID, cmsData->h5Url,
                                     Bind(this, [this](const std::string& json) {
                                       const bool isKnown = !json.empty() && ApplyUserData(json);
                                       if (isKnown) {
                                         OnUserDataAfterAuthorizationRequestComplete();
                                       } else {
                                         OnUserDataAfterAuthorizationRequestFailed();
                                       }
                                     }));
}

bool ZMWeChatDataManager::ApplyUserData(const std::string& json) {
  std::optional<ZMWeChatUserData> read;
  // A record without an openID is rejected before anything changes: the current record, the stored
  // text and the flag stay as they are.
  if (!SetDataFromJSON(read, json, "ZMWeChatUserData") || read->openID.empty()) return false;
  const bool isFirst = !userData;
  userData = std::move(read);
  isUserDataVerifiedWithServer = true;
  if (isFirst) ZMWeChatAnalyticsHelper::SendUserFollowedEvent(popupShownCount);
  Preferences::SetText(WeChatUserData_Cache_Key, json);
  OnWeChatUserDataUpdated();
  return true;
}

bool ZMWeChatDataManager::HasRequirementsForPopup() const {
  if (!cmsData || popupShownCount >= cmsData->maxShowPopupTimes) return false;
  // Without a user record the popup is allowed at once. A known user must have been reported as
  // not following by the server, so a record restored from the preferences isn't enough.
  return !userData || (!userData->isFollowing && isUserDataVerifiedWithServer);
}

void ZMWeChatDataManager::SetPopupShownCount(int count) {
  popupShownCount = count;
  Preferences::SetInteger(WeChat_Popup_Show_Count, count);
}

}  // namespace ZM::WeChat

ENGINE_RECORD(ZM::WeChat::ZMWeChatCMSData)
ENGINE_RECORD(ZM::WeChat::ZMWeChatUserData)
