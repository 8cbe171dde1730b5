#pragma once

#include "engine/base/Callback.h"
#include "framework/language/ZMBaseLanguage.h"

#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>

namespace ZM::Base {

/// Translations by the English texts that the code uses.
using LanguageTable = std::map<std::string, std::string, std::less<>>;

/// A module's texts, and the product's changes to them.
struct LanguageTables {
  LanguageTable main, custom;
};

/// Reads the translation files of a module in the background. They are a small part of what gettext calls a
/// .po file: a line `msgid "…"` and right below it a line `msgstr "…"`.
class ZMBaseLanguageFileReader : public engine::Owner {
 public:
  using Tables = std::shared_ptr<const LanguageTables>;  // null if there is no file for the language

  void ReadLanguageFile(const std::string& moduleKey, ZMBaseLanguage language,
                        engine::Callback<std::string, ZMBaseLanguage, Tables> onComplete);
  bool IsReadingLanguageFile(const std::string& moduleKey) const { return reading.contains(moduleKey); }

  static std::string GetLanguageFilePath(const std::string& moduleKey, ZMBaseLanguage language, bool isCustom,
                                         bool isPlatformSpecific);
  static void ParseLanguageText(std::string_view languageText, LanguageTable& languageDictionary);
  /// Texts for a platform override the general ones.
  static LanguageTable ParsePlatformAndGlobalLanguageText(std::string_view platformLanguageText,
                                                          std::string_view globalLanguageText);

 private:
  std::set<std::string> reading;
};

}  // namespace ZM::Base
