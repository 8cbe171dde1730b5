#pragma once

#include "engine/files/SettingsFile.h"

namespace engine {

/// What the device remembers for the application apart from its own preferences: permissions, for instance,
/// stay when the preferences are deleted.
struct DeviceSettings : SettingsFile {
  DeviceSettings() : SettingsFile("device.json") {}
  static DeviceSettings& Instance();
};

}  // namespace engine
