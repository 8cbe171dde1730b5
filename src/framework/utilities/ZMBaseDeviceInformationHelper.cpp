#include "framework/utilities/ZMBaseDeviceInformationHelper.h"

#include "common/log/ZMLogger.h"
#include "engine/run/Application.h"
#include "engine/run/Screen.h"

#include <glm/geometric.hpp>

namespace ZM::Base {

using Helper = ZMBaseDeviceInformationHelper;

bool Helper::IsTablet() {
  switch (engine::Application::Platform()) {
    case engine::RunPlatform::IOS: return engine::Application::DeviceModel().find(IPadModel) != std::string::npos;
    case engine::RunPlatform::Android: return IsAndroidTablet();
    default: return false;
  }
}

bool Helper::IsAndroidTablet() {
  const float density = engine::Screen::Density();
  if (density <= 0) return false;
  const glm::vec2 pixels = engine::Screen::Size();
  float inches = glm::length(pixels) / density;
  // The system rounds the density, which is too inexact so close to the limit.
  if (inches >= RarelyAndroidTabletInches && inches <= NormalAndroidTabletInches) {
    inches = glm::length(pixels / GetAndroidDeviceDPI());
  }
  return inches > NormalAndroidTabletInches;
}

glm::vec2 Helper::GetAndroidDeviceDPI() {
  const glm::vec2 density(engine::Screen::Density());  // a desktop has the same density in both directions
  ZMLogger::Log("ZMBaseDeviceInformationHelper", fmt::format("Android xdpi:{} ydpi:{}", density.x, density.y));
  return density;
}

}  // namespace ZM::Base
