#pragma once

#include "framework/language/ZMBaseLanguage.h"

namespace ZM::Base {

/// The language in which the framework speaks: the device's, where this build has its texts.
class ZMBaseLanguageManager {
 public:
  static ZMBaseLanguageManager& Instance();

  ZMBaseLanguageManager();

  ZMBaseLanguage language;

  bool IsCurrentLanguageEnglish() const;
  bool IsCurrentLanguageChinese() const;
};

}  // namespace ZM::Base
