#pragma once

#include <glm/vec2.hpp>

namespace ZM::Base {

struct ZMBaseDeviceInformationHelper {
  static constexpr auto IPadModel = "iPad";
  static constexpr float RarelyAndroidTabletInches = 6.0f, NormalAndroidTabletInches = 6.5f;

  static bool IsTablet();
  /// Judges by the length of the screen's diagonal. Returns false if the pixel density is unknown.
  static bool IsAndroidTablet();
  /// Pixels per inch, horizontally and vertically.
  static glm::vec2 GetAndroidDeviceDPI();
};

}  // namespace ZM::Base
