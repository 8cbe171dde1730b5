#pragma once

#include "engine/run/Application.h"

#include <string>

namespace Inkleaf {

/// For what the simulated device says, in the device's own language.
inline std::string InDeviceLanguage(const std::string& english, const std::string& chinese) {
  return engine::Application::Language() == "zh" ? chinese : english;
}

}  // namespace Inkleaf
