#pragma once

#include <string>

namespace ZM::LK::Utils {

/// Addresses of remote content.
struct AssetsPathUtil {
  static constexpr const char* LKDataManagerPath = "Assets/BundledResources/Inkleaf/Data/LKDataManager.template";
  static constexpr const char* LessonsPath = "Assets/BundledResources/Inkleaf/Lessons/";

  static std::string GetCharacterSVGDataPath(const std::string& visualName) {
    return LessonsPath + ("SVGCharacterAssets/CharacterSVGData_" + visualName + ".asset");
  }
};

}  // namespace ZM::LK::Utils
