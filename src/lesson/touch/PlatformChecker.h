#pragma once

namespace ZM::LK::Core {

enum class PlatformType { TouchScreen, TV, Undetermined };

/// How a child reaches what is on the screen.
struct PlatformChecker {
  static constexpr PlatformType GetPlatformType() { return PlatformType::TouchScreen; }
};

}  // namespace ZM::LK::Core
