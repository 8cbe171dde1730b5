#pragma once

#include "common/log/ColoredLogger.h"
#include "engine/base/Event.h"
#include "engine/fields/Describe.h"

#include <optional>
#include <string>
#include <vector>

namespace Inkleaf {

/// The result of the parents' lock. It converts to true if the lock was passed.
struct ZMParentsLockStatus {
  std::string AccessPoint;     // identifies the place that the lock protects; empty for most callers
  std::string ParentLockType;  // the template of the panel, or "IsKilled"
  bool IsPassed = false;

  operator bool() const { return IsPassed; }
};

/// How the lock looks at one access point. Only ZMParentsLockChinaHard uses it.
struct ZMParentsLockShowConfig {
  bool DisableSound = false;  // without the spoken request for a grown-up
  std::string CustomTitle;    // above the question
};

/// The lock's settings in the backend's configuration.
struct ZMParentsLockData {
  struct AccessPointConfig {
    std::string accessPoint;
    bool easyModeEnabled = false;  // shows the slider instead of the question, in China only
  };
  std::string cmsDataVersion;
  std::vector<AccessPointConfig> accessPointConfigs;
};
ENGINE_DESCRIBE(ZMParentsLockData::AccessPointConfig, (), (accessPoint, easyModeEnabled))
ENGINE_DESCRIBE(ZMParentsLockData, (), (cmsDataVersion, accessPointConfigs))

enum class ZMParentsLockDataStatus { Pending = 1, Received, Corrupted, Failed };
ENGINE_DESCRIBE_ENUM(ZMParentsLockDataStatus, Pending, Received, Corrupted, Failed)

/// Keeps the backend's record, and chooses which lock an access point gets.
class ZMParentsLockDataManager : public engine::Owner {
 public:
  // The names of the panels' templates.
  static constexpr auto ChinaParentsLockEasyName = "ZMParentsLock_CN_Easy";
  static constexpr auto ChinaParentsLockHardName = "ZMParentsLock_CN_Hard";
  static constexpr auto GlobalParentsLockName = "ZMParentsLock_Global";
  static constexpr auto IsKilledParentLockType = "IsKilled";

  struct ShowData {
    bool IsKilled = false;  // the backend has switched the lock off
    std::string ParentLockType;
    std::string AccessPoint;
    std::optional<ZMParentsLockShowConfig> ShowConfig;
  };

  engine::Event<ZMParentsLockDataStatus> OnDataStatusChanged;

  void Initialize();
  const ZMParentsLockData& Data() const { return data; }
  ZMParentsLockDataStatus DataStatus() const { return dataStatus; }
  bool IsEasyModeEnabled(const std::string& accessPoint) const;
  ShowData GenerateShowData(const std::string& accessPoint, bool forceShow) const;
  void OnDataReceived(const std::string& json);

 private:
  void SetDataStatus(ZMParentsLockDataStatus status);

  ZMParentsLockData data;
  ZMParentsLockDataStatus dataStatus = ZMParentsLockDataStatus::Pending;
};

/// The lock's lines in the framework's log.
struct ZMParentsLockLogger : ZM::ColoredLogger<ZMParentsLockLogger> {
  static constexpr std::string_view color = "cobalt";
};

}  // namespace Inkleaf
