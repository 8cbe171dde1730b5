#pragma once

#include "engine/run/Application.h"

#include <string_view>

namespace engine {

/// Returns one of the two texts, by the device's language. For system dialogs and notifications; the application's
/// pages have language files.
inline std::string InLanguage(std::string_view english, std::string_view chinese) {
  return std::string(Application::Language() == "zh" ? chinese : english);
}

}  // namespace engine
