#pragma once

#include <glm/vec2.hpp>

namespace ZM::Base {

struct ZMBaseDeviceInformationHelper {
  static constexpr auto IPadModel = "iPad";
  static constexpr float RarelyAndroidTabletInches = 6.0f, NormalAndroidTabletInches = 6.5f;

  static bool IsTablet();
  /// By the length of the screen's diagonal. One whose density nobody knows is none.
  static bool IsAndroidTablet();
  /// Pixels an inch, across and up.
  static glm::vec2 GetAndroidDeviceDPI();
};

}  // namespace ZM::Base
