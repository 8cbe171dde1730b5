#pragma once

#include "engine/base/Event.h"
#include "framework/language/ZMBaseLanguage.h"
#include "framework/language/ZMBaseLanguageFileReader.h"

#include <map>
#include <string>

namespace ZM::Base {

/// The language in which the framework speaks: the device's, where this build has its texts. Each module
/// has texts of its own, which are written in English in the code.
class ZMBaseLanguageManager : public engine::Owner {
 public:
  static ZMBaseLanguageManager& Instance();

  ZMBaseLanguageManager();

  ZMBaseLanguage language;
  engine::Event<const std::string&> OnModuleLanguageLoaded;  // the module's key

  /// Calls back when the module's texts are there, at once if they are already. One caller a module: while they
  /// are read, a later one takes the place of the one before.
  void LoadModuleLanguage(const std::string& moduleKey, engine::Callback<> onComplete = {});
  /// The text itself where the module has no translation.
  std::string GetModuleLocalizedText(const std::string& moduleKey, const std::string& text,
                                     bool isCustom = false) const;

  bool IsModuleLanguageLoaded(const std::string& moduleKey) const { return modules.contains(moduleKey); }
  bool IsModuleLanguage(const std::string& moduleKey, ZMBaseLanguage moduleLanguage) const;
  /// False for a module that had to fall back to English.
  bool IsModuleLanguageSupported(const std::string& moduleKey) const { return IsModuleLanguage(moduleKey, language); }
  bool IsCurrentLanguageEnglish() const;
  bool IsCurrentLanguageChinese() const;
  /// Then the product's own texts win everywhere.
  void ToggleIsGameAllowToOverrideLocalization(bool canOverride);

 private:
  struct Module {
    ZMBaseLanguage language;
    ZMBaseLanguageFileReader::Tables texts;
  };
  void HandleOnLoadModuleLanguageComplete(const std::string& moduleKey, ZMBaseLanguage read,
                                          const ZMBaseLanguageFileReader::Tables& tables);

  std::map<std::string, Module> modules;
  std::map<std::string, engine::Callback<>> languageLoadCallbackLookup;
  ZMBaseLanguageFileReader languageFileReader;
  bool _isGameAllowToOverride = false;
};

}  // namespace ZM::Base
