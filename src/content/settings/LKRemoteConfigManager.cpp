/*
 * Fetches feature switches and answers questions about them from a local copy. The constructor
 * starts both the fetch and a timer, and whichever ends first leads to Complete, which sets the
 * flag and then fires the event. Until values arrive, or after a time-out, the copy is empty and
 * the getters fall back to their defaults.
 */
#include "content/settings/LKRemoteConfigManager.h"

#include "common/log/LKLogger.h"
#include "common/timing/Timer.h"
#include "engine/fields/Enum.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/data/ZMBaseServers.h"
#include "framework/platform/ZMBaseRuntimePlatformHelper.h"
#include "framework/testmode/ZMBaseTestMode.h"

namespace Inkleaf {

using namespace ZM::Base;
using engine::RemoteSettings;

LKRemoteConfigManager& LKRemoteConfigManager::Instance() { return engine::World::Get().Part<LKRemoteConfigManager>(); }

LKRemoteConfigManager::LKRemoteConfigManager() {
  const std::string platform = ZMBaseRuntimePlatformHelper::GetTargetPlatformString();
  const bool isAndroid = ZMBaseRuntimePlatformHelper::IsCurrentPlatformAndroid();
  RemoteSettings& service = RemoteSettings::Instance();
  if (engine::Application::Platform() == engine::RunPlatform::Editor ||
      ZMBaseTestMode::Instance().TierType() == ZMBaseTestModeTierType::Staging) {
    // Set before Fetch, so that the request already uses it.
    service.SetEnvironment(ZMBaseServers::Get().stagingEnvironment);
  }
  service.onFetched.Add(this, &LKRemoteConfigManager::OnFetched);
  service.Fetch({}, {{"zmPlatform", platform}, {"isAndroid", isAndroid ? "true" : "false"}});
  timerId = Timer::StartTimer(TimeOutDuration, Bind(this, &LKRemoteConfigManager::OnTimeOut));
}

void LKRemoteConfigManager::OnFetched(RemoteSettings::Origin origin) {
  // Otherwise the time-out would complete a second time.
  Timer::StopTimer(timerId);
  if (origin == RemoteSettings::Origin::Cached) {
    LKLogger::Log("No settings loaded this session, using cached values from a previous session.");
  } else if (origin == RemoteSettings::Origin::Default) {
    LKLogger::Log("No settings loaded this session, using default values.");
  }
  std::string lines = "Update remote config settings";
  // Cached and default values are copied too, whatever the origin.
  for (const auto& [key, value] : RemoteSettings::Instance().Values()) {
    remoteConfigData[key] = value;
    lines += fmt::format("\n{}: {}", key, value);
  }
  LKLogger::Log(lines);
  Complete();
}

void LKRemoteConfigManager::OnTimeOut() {
  LKLogger::LogError("Fetch remote config time out!");
  Complete();
}

void LKRemoteConfigManager::Complete() {
  // After a time-out, a late answer is ignored and the defaults stay.
  RemoteSettings::Instance().onFetched.RemoveAllOf(this);
  // Set before the event, so listeners already see the fetch as completed.
  isCompleted = true;
  OnFetchRemoteConfigComplete();
}

// A switch that wasn't received is on. A received one is on only if it reads "true" in any letter
// case, so "1" means off.
bool LKRemoteConfigManager::IsOn(const std::string& key) const {
  const auto found = remoteConfigData.find(key);
  return found == remoteConfigData.end() || engine::SameName(found->second, "true", engine::Letters::AnyCase);
}

bool LKRemoteConfigManager::IsAdaptiveStreamEnabled() const {
  // A tester's choice beats the server: MP4 gives false even if the switch is on.
  if (forcedVideoFormat != VideoFormat::Auto) return forcedVideoFormat == VideoFormat::HLS;
  return IsOn("AdaptiveStreamEnabled");
}

LKDeviceTestGroupType LKRemoteConfigManager::GetCurrentDeviceTestGroupType() const {
  const auto found = remoteConfigData.find("TestGroup");
  if (found != remoteConfigData.end() && !ZMBase::Instance().RuntimeCoreData().gameInformationData.reviewMode) {
    for (const auto group : engine::EnumValues<LKDeviceTestGroupType>()) {
      // The value may be a name or a number: both "Group1" and "1" give Group1. Unknown values end
      // at Orign, as review mode does.
      if (found->second == engine::EnumName(group) || found->second == std::to_string(static_cast<int>(group))) {
        return group;
      }
    }
  }
  return LKDeviceTestGroupType::Orign;
}

}  // namespace Inkleaf
