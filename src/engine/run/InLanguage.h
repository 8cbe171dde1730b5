#pragma once

#include "engine/run/Application.h"

#include <string_view>

namespace engine {

/// One of the two, by the device's language. For what its own system and other programs say: the application's pages
/// have language files.
inline std::string InLanguage(std::string_view english, std::string_view chinese) {
  return std::string(Application::Language() == "zh" ? chinese : english);
}

}  // namespace engine
