#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/native/RemoteSettings.h"

#include <map>
#include <string>

namespace Inkleaf {

enum class LKDeviceTestGroupType { Orign, Group1, Group_S1 };
ENGINE_DESCRIBE_ENUM(LKDeviceTestGroupType, Orign, Group1, Group_S1)

/// Switches for features, which the maker sets on a server. They are fetched once in a run. Nothing waits for them,
/// because each has a default.
class LKRemoteConfigManager : public engine::Owner {
 public:
  enum class VideoFormat { Auto, HLS, MP4 };
  static constexpr float TimeOutDuration = 10;

  /// Its first use starts the fetch.
  static LKRemoteConfigManager& Instance();
  LKRemoteConfigManager();

  engine::Event<> OnFetchRemoteConfigComplete;        // once, also after a time-out
  VideoFormat forcedVideoFormat = VideoFormat::Auto;  // by a tester

  bool IsFetchingRemoteConfigCompleted() const { return isCompleted; }
  bool IsAdaptiveStreamEnabled() const;
  bool IsQualitySelectorEnabled() const { return IsOn("StreamQualitySelectorEnabled"); }
  LKDeviceTestGroupType GetCurrentDeviceTestGroupType() const;

 private:
  void OnFetched(engine::RemoteSettings::Origin origin);
  void OnTimeOut();
  void Complete();
  bool IsOn(const std::string& key) const;

  std::map<std::string, std::string> remoteConfigData;
  bool isCompleted = false;
  int timerId = 0;
};

}  // namespace Inkleaf
