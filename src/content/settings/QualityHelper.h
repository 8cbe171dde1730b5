#pragma once

#include "engine/fields/Describe.h"

namespace Inkleaf {

enum class DeviceQualities { Lowest, Low, High };
ENGINE_DESCRIBE_ENUM(DeviceQualities, Lowest, Low, High)
enum class QualityLevels { iOSDefault, AndroidLowest, AndroidLow, AndroidHigh, IOSLow };

/// How much the device can be asked to do. Until SelectQuality it counts as a strong one.
struct QualityHelper {
  struct Hardware {
    int shaderLevel = 35;  // OpenGL ES 3, without which nothing is drawn here
    int processors = 1;
    int megahertz = 0;
    static Hardware OfDevice();
  };

  static void SelectQuality();
  static QualityLevels PickQualityForAndroid(const Hardware& hardware = Hardware::OfDevice());
  static void SetDeviceQuality(QualityLevels qualityLevel);

  static QualityLevels GetCurrentQualityLevel();
  static DeviceQualities DeviceQuality();
  static bool IsLowMemoryDevice() { return DeviceQuality() != DeviceQualities::High; }
  static float GetTextureCreationSizeFactor() { return IsLowMemoryDevice() ? 0.75f : 1; }
};

}  // namespace Inkleaf
