#pragma once

#include "framework/language/ZMBaseLanguage.h"

#include <string>

namespace ZM::Base {

struct ZMBaseLanguageChecker {
  /// That of the device; English where the framework doesn't know it.
  static ZMBaseLanguage GetLanguage();
  /// Of a locale such as "zh-Hant-TW".
  static ZMBaseLanguage GetLanguage(std::string locale);
};

}  // namespace ZM::Base
