#pragma once

namespace ZM::LK::Core {

enum class PlatformType { TouchScreen, TV, Undetermined };

/// How a child uses the device. This application always runs on a touch screen.
struct PlatformChecker {
  static constexpr PlatformType GetPlatformType() { return PlatformType::TouchScreen; }
};

}  // namespace ZM::LK::Core
