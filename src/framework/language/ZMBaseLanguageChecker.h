#pragma once

#include "framework/language/ZMBaseLanguage.h"

#include <string>

namespace ZM::Base {

struct ZMBaseLanguageChecker {
  /// The device's language; English if the framework doesn't support it.
  static ZMBaseLanguage GetLanguage();
  /// The language of a locale such as "zh-Hant-TW".
  static ZMBaseLanguage GetLanguage(std::string locale);
};

}  // namespace ZM::Base
