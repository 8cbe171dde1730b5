#pragma once

#include "engine/base/Callback.h"
#include "framework/language/ZMBaseLanguage.h"

#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>

namespace ZM::Base {

/// Texts by the English ones that stand for them in the code.
using LanguageTable = std::map<std::string, std::string, std::less<>>;

/// A module's texts, and those with which a product speaks in its own way.
struct LanguageTables {
  LanguageTable main, custom;
};

/// Reads the translation files of a module in the background. They are a small part of what gettext calls a
/// .po file: a line `msgid "…"` and right below it a line `msgstr "…"`.
class ZMBaseLanguageFileReader : public engine::Owner {
 public:
  using Tables = std::shared_ptr<const LanguageTables>;  // none where the language has no file

  void ReadLanguageFile(const std::string& moduleKey, ZMBaseLanguage language,
                        engine::Callback<std::string, ZMBaseLanguage, Tables> onComplete);
  bool IsReadingLanguageFile(const std::string& moduleKey) const { return reading.contains(moduleKey); }

  static std::string GetLanguageFilePath(const std::string& moduleKey, ZMBaseLanguage language, bool isCustom,
                                         bool isPlatformSpecific);
  static void ParseLanguageText(std::string_view languageText, LanguageTable& languageDictionary);
  /// What a platform says in its own way wins over what is said everywhere.
  static LanguageTable ParsePlatformAndGlobalLanguageText(std::string_view platformLanguageText,
                                                          std::string_view globalLanguageText);

 private:
  std::set<std::string> reading;
};

}  // namespace ZM::Base
