#pragma once

#include "engine/files/SettingsFile.h"

namespace engine {

/// Values that the device stores for the application, separate from its preferences: permissions, for instance, remain
/// when the preferences are deleted.
struct DeviceSettings : SettingsFile {
  DeviceSettings() : SettingsFile("device.json") {}
  static DeviceSettings& Instance();
};

}  // namespace engine
